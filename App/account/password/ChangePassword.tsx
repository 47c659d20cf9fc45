/*
 * Runs the password reset in a web view and watches each navigation for the reply address that
 * marks its end. From then on `end` takes over: it stops the view, requests that address itself
 * and leaves the screen if the answer is good. `hasEnded` keeps late events of the view from
 * undoing this.
 */
import { useRef, useState } from 'react'
import { useNavigation } from '@react-navigation/native'

import { CommonHeader } from '#/components/headers'
import { Screen, StateView, useLeave } from '#/components/screen'
import { t } from '#/i18n'
import { http } from '#/platform/http'
import { WebView, type WebViewHandle } from '#/platform/webView'
import { Constants } from '#/shell/constants'
import { useAppSelector } from '#/state/hooks'

import { isResetReply } from './passwordRules'

const userAgent =
  'Mozilla/5.0 (Linux; Android 4.1.1; Galaxy Nexus Build/JRO03C) AppleWebKit/535.19 ' +
  '(KHTML, like Gecko) Chrome/18.0.1025.166 Mobile Safari/535.19'

/** The identity provider's pages for a new password. Their addresses hold a token: none is logged. */
export function ChangePassword() {
  const navigation = useNavigation()
  const leave = useLeave()
  const resetPage = useAppSelector(({ remoteConfig }) => remoteConfig.aadb2cResetPassword ?? '')
  const view = useRef<WebViewHandle>(null)
  // A ref, as the view's callbacks must see the change at once and not after the next render.
  const hasEnded = useRef(false)
  const [canGoBack, setCanGoBack] = useState(false)
  // On 'failed' the web view is unmounted; a retry sets 'loading', which mounts a new one at
  // `resetPage`.
  const [page, setPage] = useState<'loading' | 'shown' | 'failed'>('loading')

  async function end(url: string) {
    // Set before loading is stopped, so that an error event caused by the stop can't replace the
    // page with the failure view.
    hasEnded.current = true
    view.current?.stopLoading()
    setPage('shown')
    const { ok, data, problem } = await http.send({ method: 'GET', url })
    if (!ok || !data) console.warn('The end of the password reset was not confirmed', problem)
    else leave()
  }

  // Steps back through the web pages while there are any; after a failure or the end of the reset
  // it leaves the screen instead.
  function back() {
    if (canGoBack && page !== 'failed' && !hasEnded.current) view.current?.goBack()
    else navigation.goBack()
  }

  return (
    <Screen
      name="login_screen"
      scrolls={false}
      onBack={back}
      isBusy={page === 'loading'}
      header={<CommonHeader title={t('mom_information.change_password_title')} backPress={back} />}
    >
      {page === 'failed' ? (
        <StateView state="failed" onRetry={() => setPage('loading')} />
      ) : (
        <WebView
          ref={view}
          label={t('mom_information.change_password_title')}
          source={{ uri: resetPage }}
          userAgent={userAgent}
          onLoadStart={() => !hasEnded.current && setPage('loading')}
          onLoad={() => setPage('shown')}
          onError={() => !hasEnded.current && setPage('failed')}
          onNavigate={({ url, canGoBack: hasHistory }) => {
            setCanGoBack(hasHistory)
            const isEnd = isResetReply(url, Constants.RESET_PASSWORD_REPLY_URL, resetPage)
            // The reply address may be reported more than once, but the request is sent a single
            // time.
            if (isEnd && !hasEnded.current) void end(url)
          }}
        />
      )}
    </Screen>
  )
}
