import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useStore } from 'react-redux'

import { useConnection } from '#/account/useConnection'
import { useAppearance } from '#/components/appearance'
import { LoadingSpinner } from '#/components/button'
import { Dialog, NoInternetConnectionView } from '#/components/dialog'
import { t } from '#/i18n'
import { Analytics } from '#/shell/analytics'
import { useAppNavigation } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'

import { signIn, type SignInEnding } from './signIn'

const messages = {
  refused: 'signup.somethingWentWrong',
  failed: 'generic.error_message',
  incompleteProfile: 'profileSetup.title',
} as const

type Problem = keyof typeof messages

/** Waits behind the identity provider's pages, and says what went wrong. Every way out leads back. */
export function LoginScreen1() {
  const store = useStore<RootState>()
  const { goBack } = useAppNavigation()
  const { surface } = useAppearance()
  const { isOnline, lookAgain } = useConnection()
  const [problem, setProblem] = useState<Problem>()

  const onEnd = useEffectEvent((ending: SignInEnding) => {
    if (ending === 'cancelled') goBack()
    else if (ending !== 'signedIn') setProblem(ending)
  })
  useEffect(() => {
    void new Analytics().logScreenView('login_screen')
    const leaving = new AbortController()
    void signIn(store, leaving.signal).then((ending) => {
      if (!leaving.signal.aborted) onEnd(ending)
    })
    return () => leaving.abort()
  }, [store])

  return (
    <View style={[styles.page, { backgroundColor: surface }]}>
      {problem ? (
        <Dialog
          title={t('breastfeeding_pump.pump_alert_title')}
          message={t(messages[problem])}
          positive={t('login.ok')}
          positiveOnPress={goBack}
        />
      ) : (
        <>
          <LoadingSpinner />
          <NoInternetConnectionView
            visible={!isOnline}
            negativeOnPress={goBack}
            positiveOnPress={() => void lookAgain()}
          />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({ page: { flex: 1 } })
