import { useEffect, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { ConfirmDialog } from '#/components/dialog'
import { t } from '#/i18n'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'
import { getEntryPage } from '#/storage/entries'

import { useStored } from '#/components/useStored'

const { FANCY_POPUP_SHOWN, TRACKING_TYPE_BREASTFEEDING, TRACKING_TYPE_PUMPING } = GlobalConstants

/** Badge cards are made from breastfeeding and pumping: whether there is any. */
export function useHasBadges(babyId = ''): boolean {
  const { value = false } = useStored(['Tracking'], babyId, async () => {
    const pages = [TRACKING_TYPE_BREASTFEEDING, TRACKING_TYPE_PUMPING].map((trackingType) =>
      getEntryPage({ of: { babyId }, trackingType }, 1),
    )
    return (await Promise.all(pages)).flat().length > 0
  })
  return value
}

/** Milliseconds before the popup shows, so that the user sees her entries first. */
const delay = 1000

/** Tells of the badge cards, until it has been answered once on this phone. */
export function BadgePopup({ onShow }: { onShow: () => void }) {
  const isInFront = useIsFocused()
  const [showFancyPopup, setShown] = useState(false)

  useEffect(() => {
    if (!isInFront) return undefined
    const timer = setTimeout(() => {
      void getStoredText(FANCY_POPUP_SHOWN).then((answer) => setShown(answer !== 'true'))
    }, delay)
    return () => clearTimeout(timer)
  }, [isInFront])

  const close = () => {
    setShown(false)
    void keyValueStore.setItem(FANCY_POPUP_SHOWN, 'true').catch(console.warn)
  }
  return (
    <ConfirmDialog
      comesByItself
      visible={showFancyPopup && isInFront}
      isFancyIcon
      title={t('fancy_popup.popup_title')}
      message={t('fancy_popup.popup_message')}
      positive={t('fancy_popup.show_me')}
      negative={t('fancy_popup.not_now')}
      onConfirm={onShow}
      onClose={close}
    />
  )
}
