/*
 * Puts a question between the tap on the link and the request, which the caller makes in
 * onConfirm. The link can be pressed only while the address passes validateEmail, and isAsking
 * alone decides whether the question shows.
 */
import { useState } from 'react'
import { Keyboard } from 'react-native'

import { TextButton } from '#/components/button'
import { ConfirmDialog } from '#/components/dialog'
import { t } from '#/i18n'
import { validateEmail } from '#/shell/text'

interface Props {
  email: string
  onConfirm: () => void
}

/** The link that has a new password sent by e-mail, after a question. */
export function ForgotPassword({ email, onConfirm }: Props) {
  const [isAsking, setAsking] = useState(false)
  return (
    <>
      <TextButton
        title={t('login.forgot_your_password')}
        disabled={!validateEmail(email)}
        onPress={() => {
          // The keyboard is sent away first, so that it doesn't stay up under the question.
          Keyboard.dismiss()
          setAsking(true)
        }}
      />
      <ConfirmDialog
        visible={isAsking}
        title={t('login.forgot_password_title')}
        message={t('login.forgot_password_message')}
        positive={t('login.yes')}
        negative={t('login.no')}
        onConfirm={onConfirm}
        onClose={() => setAsking(false)}
      />
    </>
  )
}
