/*
 * Edits the name and code of a caregiver's invitation, which the parent owns. Each change hands
 * back a whole new invitation with the other values copied, so the parent can replace the one it
 * holds.
 */
import { useState } from 'react'
import { Keyboard } from 'react-native'

import { FormField } from '#/components/form/FormField'
import { t } from '#/i18n'
import { type CaregiverActivationRequest } from '#/state/serverRecords'

import { NameField } from './NameField'

interface Props {
  invitation: CaregiverActivationRequest
  onChange: (invitation: CaregiverActivationRequest) => void
}

export function CaregiverFields({ invitation, onChange }: Props) {
  const [isCodeEmptied, setCodeEmptied] = useState(false)
  return (
    <>
      <NameField
        placeholder={t('profileSetup.name')}
        value={invitation.name}
        onChange={(name) => onChange({ ...invitation, name })}
      />
      <FormField
        placeholder={t('profileSetup.caregiver_placeholder')}
        value={invitation.code}
        onChange={(code) => {
          // Only deleting the text raises the error; an untouched empty field shows none, and the
          // next character clears it.
          setCodeEmptied(code === '')
          onChange({ ...invitation, code })
        }}
        errorMessage={isCodeEmptied ? t('profileSetup.caregiver_error') : undefined}
        returnKeyType="done"
        onSubmitEditing={Keyboard.dismiss}
      />
    </>
  )
}
