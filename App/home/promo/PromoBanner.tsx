import { useEffect, useEffectEvent } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { Pager } from '#/components/pager'
import { useScreenReader } from '#/platform/screenReader'
import { contentLocale } from '#/services/profile'
import { sendQuietly } from '#/services/requests'
import { HomeActions } from '#/state/home'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

import { PromoCard } from './PromoCard'

/** The maker's offers, as cards to swipe through. Without any it takes no room. */
export function PromoBanner() {
  const dispatch = useAppDispatch()
  const items = useAppSelector(({ home }) => home.bannerItems) ?? []
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const locale = useAppSelector(contentLocale)
  const isInFront = useIsFocused()
  const isReadAloud = useScreenReader()

  const askIfEmpty = useEffectEvent(() => {
    if (isOnline && items.length === 0) {
      void sendQuietly(dispatch, HomeActions.getPromoBannerApi(locale))
    }
  })
  useEffect(() => {
    if (isInFront) askIfEmpty()
  }, [isInFront])

  const pages = items
    .filter(({ title, cover }) => title || cover)
    .map((item, position) => ({ item, key: String(position) }))
  if (pages.length === 0) return null
  // A screen reader takes the swipes for itself.
  if (isReadAloud) return pages.map(({ item, key }) => <PromoCard key={key} item={item} isShown />)
  return (
    <Pager
      pages={pages}
      keyOf={({ key }) => key}
      renderPage={({ item }, isShown) => <PromoCard item={item} isShown={isShown} />}
    />
  )
}
