/*
 * Greets the new mother and offers two ways into the app, one by way of the pump and one without
 * it. Both buttons call enterAfterSignUp and differ only in the flag, which makes it set 'welcome'
 * as the parent screen before the app opens. The call runs through attempt, and a problem from
 * there brings up the error dialog.
 */
import { StyleSheet } from 'react-native'
import { useStore } from 'react-redux'

import { formStyles } from '#/account/form/formStyles'
import { stay } from '#/account/form/SetupStep'
import { useAttempt } from '#/components/form/useAttempt'
import { useFreshProfile } from '#/account/form/useFreshProfile'
import { Button } from '#/components/button'
import { ErrorDialog } from '#/components/dialog'
import { t } from '#/i18n'
import { Colors } from '#/shell/theme'
import { type RootState } from '#/state/rootState'

import { enterAfterSignUp } from './enterAfterSignUp'
import { WelcomePage } from './WelcomePage'

/** Follows the profile's set-up. Neither button waits for the profile. */
export function WelcomeScreen() {
  // The store itself, not a selected value: enterAfterSignUp calls getState at the press, so it
  // takes the profile as it is then.
  const store = useStore<RootState>()
  const { mother } = useFreshProfile()
  const { attempt, problem, dismiss } = useAttempt('WelcomeScreen')
  const enter = (setsUpPump: boolean) => void attempt(() => enterAfterSignUp(store, setsUpPump))
  // The text is split into paragraphs at blank lines, and line breaks within one become single
  // blanks: 'a\nb\n\nc' gives 'a b' and 'c'.
  return (
    <WelcomePage
      name="welcome_screen"
      onBack={stay}
      greeting={t('welcome.title') + (mother?.name ?? '')}
      paragraphs={t('welcome.new_Sub_title')
        .split(/\n\s*\n/)
        .map((paragraph) => paragraph.replace(/\s+/g, ' ').trim())}
      buttons={
        <>
          <Button
            title={t('welcome.connect_pump')}
            onPress={() => enter(true)}
            style={formStyles.button}
          />
          <Button
            title={t('welcome.dont_have_pump')}
            onPress={() => enter(false)}
            style={[formStyles.button, styles.grey]}
          />
        </>
      }
    >
      {problem && <ErrorDialog onClose={dismiss} />}
    </WelcomePage>
  )
}

const styles = StyleSheet.create({ grey: { backgroundColor: Colors.rgb_b9b9b9 } })
