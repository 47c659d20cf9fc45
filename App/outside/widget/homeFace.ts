/*
 * Turns the two widget records into the texts of the home-screen widget. The milk stock becomes
 * the headline, and each list of entries gives one tile, made from its first item only. The lists
 * must therefore arrive with the newest entry first. Nothing is read from the store, so the same
 * records, pattern and language give the same face.
 */
import { isRtl, t } from '#/i18n'
import {
  type WidgetFeed,
  type WidgetNappy,
  type WidgetRecordPair,
  type WidgetVolume,
} from '#/platform/extensions'
import { type HomeFace, type WidgetTile } from '#/platform/widgets'
import { convertSecToHourMin, formatDate } from '#/shell/dates'

const sideTexts = {
  L: 'breastfeeding_pump.left',
  R: 'breastfeeding_pump.right',
  B: 'breastfeeding_pump.both',
} as const

const nappyTexts = {
  Pee: 'nappy_tracking.pee',
  Poo: 'nappy_tracking.poo',
  Both: 'nappy_tracking.both',
} as const

/**
 * 300 seconds on the right side give "5 min" and "Right" on two lines.
 */
const feedText = ({ total_time, side }: WidgetFeed) =>
  convertSecToHourMin(total_time) + (side ? `\n${t(sideTexts[side])}` : '')

const volumeText = ({ total_amount, metric }: Omit<WidgetVolume, 'created_date'>) =>
  `${total_amount} ${t(`units.${metric}`)}`

const nappyText = ({ type }: WidgetNappy) => (type ? t(nappyTexts[type]) : '')

/** The milk, and the newest entry of each kind. Times are written out: "2 h ago" would grow old there. */
export function homeFace(records: WidgetRecordPair, datePattern: string): HomeFace {
  // The metric decides whether there is a stock to show: with a metric, an amount of 0 is still
  // written out, and without one the headline says signed out.
  const { metric, amount = 0 } = records.virtualStorage.data
  const { breast_feeding, pumping, bottle, diaper } = records.lastSession.data

  function tile<Entry extends { created_date: string }>(
    action: string,
    title: string,
    [newest]: Entry[] = [],
    textOf: (entry: Entry) => string,
  ): WidgetTile {
    // A missing list and an empty one both end here.
    if (!newest) return { action, title, value: '+', time: '' }
    // Drops the year and breaks the line: "DD/MM/YYYY HH:mm" becomes "DD/MM" above "HH:mm". A
    // pattern without "/YYYY " stays as it is.
    const time = formatDate(newest.created_date, datePattern.replace('/YYYY ', '\n'))
    return { action, title, value: textOf(newest), time }
  }

  return {
    headline: metric
      ? `${t('bottle_tracking.virtual_freezer')}: ${volumeText({ total_amount: amount, metric })}`
      : t('widget.signed_out'),
    more: { label: t('more.header_title'), action: 'more' },
    tiles: [
      tile('breastfeeding', t('tracking.breastfeed'), breast_feeding, feedText),
      tile('pumping', t('tracking.pumping'), pumping, volumeText),
      tile('bottle', t('breastfeeding_pump.bottle'), bottle, volumeText),
      tile('diaper', t('nappy_tracking.nappy'), diaper, nappyText),
    ],
    isRtl: isRtl(),
  }
}
