import { useEffect, useEffectEvent, useState } from 'react'
import { useStore } from 'react-redux'

import { HeaderPumpSetup } from '#/account/AuthStackHeaders'
import { useConnection } from '#/account/useConnection'
import { Dialog, NoInternetConnectionView } from '#/components/dialog'
import { Screen, StateView } from '#/components/screen'
import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'

import { signIn, type SignInEnding } from './signIn'

const messages = {
  refused: 'signup.somethingWentWrong',
  failed: 'generic.error_message',
} as const

type Problem = keyof typeof messages

/** Waits behind the identity provider's pages, and says what went wrong. */
export function LoginScreen1() {
  const store = useStore<RootState>()
  const { goBack, replace } = useAppNavigation()
  const { isOnline, lookAgain } = useConnection()
  const [problem, setProblem] = useState<Problem>()

  const onEnd = useEffectEvent((ending: SignInEnding) => {
    if (ending === 'cancelled') goBack()
    else if (ending === 'incompleteProfile') replace('ProfileSetupScreen', { isSignUp: true })
    else if (ending !== 'signedIn') setProblem(ending)
  })
  useEffect(() => {
    const leaving = new AbortController()
    void signIn(store, leaving.signal).then((ending) => {
      if (!leaving.signal.aborted) onEnd(ending)
    })
    return () => leaving.abort()
  }, [store])

  return (
    <Screen name="login_screen" scrolls={false} header={<HeaderPumpSetup onBackPress={goBack} />}>
      {problem ? (
        <Dialog
          title={t('breastfeeding_pump.pump_alert_title')}
          message={t(messages[problem])}
          positive={t('login.ok')}
          positiveOnPress={goBack}
        />
      ) : (
        <>
          <StateView state="loading" />
          <NoInternetConnectionView
            visible={!isOnline}
            negativeOnPress={goBack}
            positiveOnPress={() => void lookAgain()}
          />
        </>
      )}
    </Screen>
  )
}
