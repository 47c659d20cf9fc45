import { useEffect, useState } from 'react'

import { Screen, StateView } from '#/components/screen'
import { t } from '#/i18n'
import { isWebAddress, type PageRequest, WebView } from '#/platform/webView'
import { Constants } from '#/shell/constants'
import { open } from '#/shell/links'
import { useAppNavigation } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

import { inAppShop } from './shopAddress'

/** The maker's shop for the user's market. */
export function ShopScreen() {
  const address = useAppSelector(inAppShop) ?? ''
  return <Shop key={address} address={address} />
}

function Shop({ address }: { address: string }) {
  const navigation = useAppNavigation()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const { visit, startAgain } = useVisit()
  const [hasLoaded, setLoaded] = useState(false)
  const [failedVisit, setFailedVisit] = useState<number>()
  const hasFailed = failedVisit === visit

  const onRequest = ({ url }: PageRequest) => {
    if (!url.startsWith(`${Constants.OPEN_EXTERNAL}?url=`)) return true
    open(url, navigation)
    return false
  }

  // Without a shop there is nothing to try again.
  if (!isWebAddress(address)) {
    return (
      <Screen scrolls={false}>
        <StateView state="empty" message={t('generic.error_message')} />
      </Screen>
    )
  }
  return (
    <Screen scrolls={false} isBusy={!hasLoaded && !hasFailed}>
      {hasFailed ? (
        <StateView
          state="failed"
          message={t(isOnline ? 'generic.error_message' : 'generic.no_internet')}
          onRetry={startAgain}
        />
      ) : (
        <WebView
          key={visit}
          source={{ uri: address }}
          label={t('tab_bar.shop')}
          onRequest={onRequest}
          onLoad={() => setLoaded(true)}
          onError={() => setFailedVisit(visit)}
        />
      )}
    </Screen>
  )
}

/** Each press of the tab is a new visit, which begins at the start page. */
function useVisit() {
  const dispatch = useAppDispatch()
  const isPressed = useAppSelector(({ home }) => home.isShopSelected)
  const [wasPressed, setWasPressed] = useState(isPressed)
  const [visit, setVisit] = useState(1)
  if (isPressed !== wasPressed) {
    setWasPressed(isPressed)
    if (isPressed) setVisit(visit + 1)
  }
  useEffect(() => {
    if (isPressed) dispatch(HomeActions.shopSelected(false))
  }, [dispatch, isPressed])
  return { visit, startAgain: () => setVisit(visit + 1) }
}
