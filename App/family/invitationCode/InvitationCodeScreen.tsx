/*
 * Takes an invitation code and joins the family with it. NEXT runs `submit` through `visit.run`,
 * and `joinFamily` reports whether it worked. Success closes the screen; otherwise a text in
 * `problem` opens the error dialog, and the field keeps what was typed for another try.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { ErrorDialog } from '#/components/dialog'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { LunovaLogo } from '#/Images/logoLunova'
import { failureText } from '#/shell/failures'
import { Colors } from '#/shell/theme'

import { Fields, MainButton, TextField } from '../form'
import { useVisit } from '../useVisit'

import { joinFamily } from './joinFamily'

/**
 * `least` is checked after trimming and decides whether NEXT can be pressed. `most` only limits
 * the field: 20 and 4 blanks make 24, so a pasted code of full length isn't cut off.
 */
const codeLength = { least: 16, most: 20 }

/** A code that was copied often brings a blank along. */
const blanksAround = 4

/** Where a caregiver enters the code that a mother has sent her. */
export function InvitationCodeScreen() {
  // The field shows the text as typed, while the length check and the request use the trimmed
  // `code`. Sixteen letters with a blank on either side are 18 typed but count as 16.
  const [typed, setTyped] = useState('')
  const code = typed.trim()
  const [problem, setProblem] = useState<string>()
  const visit = useVisit(() => setProblem(t('generic.error_message')))

  // A refusal brings its own text. Without one, as when the phone is offline, `failureText` takes
  // the message from the state of the store.
  const submit = async () => {
    const { hasJoined, refusal } = await joinFamily(visit.store, code)
    if (hasJoined) visit.close()
    else setProblem(refusal ?? failureText(visit.store.getState()))
  }

  return (
    <Screen
      name="invitation_code_screen"
      header={<HeaderTitle title="" onBackPress={visit.close} />}
      footer={
        <MainButton
          title={t('profileSetup.next')}
          disabled={visit.isBusy || code.length < codeLength.least}
          onPress={() => visit.run(submit)}
        />
      }
      isBusy={visit.isBusy}
    >
      <Fields>
        <View aria-hidden style={styles.logo}>
          <LunovaLogo color={Colors.rgb_fecd00} />
        </View>
        <AppText role="heading" font="bold_18" align="center">
          {t('generic.invite_title')}
        </AppText>
        <TextField
          label={t('generic.invite_code')}
          value={typed}
          maxLength={codeLength.most + blanksAround}
          onChange={setTyped}
          isLocked={visit.isBusy}
        />
      </Fields>
      {problem && <ErrorDialog message={problem} onClose={() => setProblem(undefined)} />}
    </Screen>
  )
}

const styles = StyleSheet.create({ logo: { alignItems: 'center', marginVertical: 12 } })
