/*
 * Greets the user by name on a `WelcomePage` and enters the app at the press of the button. The
 * entering runs through `useAttempt`, whose problem, if there is one, appears as a dialog over the
 * page.
 */
import { useEffect } from 'react'
import { useStore } from 'react-redux'

import { formStyles } from '#/account/form/formStyles'
import { useAttempt } from '#/components/form/useAttempt'
import { useFreshProfile } from '#/account/form/useFreshProfile'
import { enterApp } from '#/account/signIn/enterApp'
import { Button } from '#/components/button'
import { ErrorDialog } from '#/components/dialog'
import { t } from '#/i18n'
import { preferenceKeys } from '#/i18n/preferenceKeys'
import { devicePreferences } from '#/platform/preferences'
import { useAppRoute } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'

import { WelcomePage } from './WelcomePage'

/** Greets an account at its first password login on this phone. */
export function NewWelcomeScreen() {
  const store = useStore<RootState>()
  // The name from the route stands in until the profile has one. With neither, the greeting ends
  // in a line break and "!", which `WelcomePage` turns into a heading without a name.
  const { name = '' } = useAppRoute<'NewWelcomeScreen'>().params ?? {}
  const { mother } = useFreshProfile()
  const { attempt, problem, dismiss } = useAttempt('NewWelcomeScreen')

  // Clears the stored preference once, when the screen mounts. A failure is swallowed, since the
  // greeting doesn't depend on it.
  useEffect(() => {
    const adoptedLanguage = preferenceKeys.APP_VISIBILITY_CHANGED_AT_THE_TIME_OF_SIGNUP_LOGIN
    devicePreferences.clear(adoptedLanguage).catch(() => undefined)
  }, [])

  return (
    <WelcomePage
      name="new_welcome_screen"
      greeting={`${t('newWelcome.title')}${mother?.name ?? name}!`}
      paragraphs={[
        t('newWelcome.subTitle'),
        t('newWelcome.subTitle2'),
        t('newWelcome.subTitle3'),
        t('newWelcome.subTitle4'),
      ]}
      buttons={
        <Button
          title={t('welcome.dashboardBtn')}
          onPress={() => void attempt((signal) => enterApp(store, signal))}
          style={formStyles.button}
        />
      }
    >
      {problem && <ErrorDialog onClose={dismiss} />}
    </WelcomePage>
  )
}
