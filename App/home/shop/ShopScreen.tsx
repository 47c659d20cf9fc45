import { useEffect, useState } from 'react'

import { Screen, StateView } from '#/components/screen'
import { t } from '#/i18n'
import { isWebAddress, WebView } from '#/platform/webView'
import { failureText } from '#/shell/failures'
import { followOutsideLink } from '#/shell/links'
import { HomeActions } from '#/state/home'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

import { inAppShop } from './shopAddress'

/** The maker's shop for the user's market. */
export function ShopScreen() {
  const address = useAppSelector(inAppShop) ?? ''
  return <Shop key={address} address={address} />
}

function Shop({ address }: { address: string }) {
  const failure = useAppSelector(failureText)
  const { visit, startAgain } = useShopVisit()
  const [hasLoaded, setLoaded] = useState(false)
  const [failedVisit, setFailedVisit] = useState<number>()
  const hasFailed = failedVisit === visit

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
        <StateView state="failed" message={failure} onRetry={startAgain} />
      ) : (
        <WebView
          key={visit}
          source={{ uri: address }}
          label={t('tab_bar.shop')}
          onRequest={({ url }) => !followOutsideLink(url)}
          onLoad={() => setLoaded(true)}
          onError={() => setFailedVisit(visit)}
        />
      )}
    </Screen>
  )
}

/** Each press of the tab is a new visit, which begins at the start page. */
function useShopVisit() {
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
