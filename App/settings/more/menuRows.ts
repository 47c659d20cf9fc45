import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'

export interface Row {
  /** The kind of row, which decides its drawing and what a press does. */
  selectedImage: string
  title: string
  content?: string
}

export const voiceControl = 'voiceControl'
export const smartWatchApp = 'smartWatchApp'

/** The two lists of the More tab. Whoever sees no baby gets the short ones. */
export function menuRows(seesBaby: boolean, hasShop: boolean): [first: Row[], second: Row[]] {
  const { moreFirstListData, moreSecondListData } = t(seesBaby ? 'MoreList' : 'CaregiverMoreList')
  if (!seesBaby) return [moreFirstListData, moreSecondListData]
  return [
    moreFirstListData,
    [
      { selectedImage: voiceControl, title: t('vip_pack.voice_control') },
      { selectedImage: smartWatchApp, title: t('smart_watch.header_title') },
      ...moreSecondListData.filter(
        ({ selectedImage }) => hasShop || selectedImage !== GlobalConstants.MORE_TYPE_ONLINE_SHOP,
      ),
    ],
  ]
}
