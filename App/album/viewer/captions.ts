import { lengthText, volumeText, weightText } from '#/components/entryAmounts'
import { kindName, kindOf, nappyName } from '#/components/entryKinds'
import { t } from '#/i18n'
import { type TrackingKind } from '#/Images/trackings'
import { convertSecToHourMin } from '#/shell/dates'
import { type Tracking } from '#/storage/records'

const left = 1
const both = 3

function detailOf(kind: TrackingKind, entry: Tracking, isImperial: boolean): string {
  const side = t(entry.lastBreast === left ? 'tracking.left' : 'tracking.right')
  const duration = convertSecToHourMin(entry.durationTotal)
  switch (kind) {
    case 'pumping':
      return (
        (entry.lastBreast === both ? t('tracking.breast') : side) + volumeText(entry, isImperial)
      )
    case 'bottle':
      return volumeText(entry, isImperial)
    case 'nappy':
      return nappyName(entry.batchType)
    case 'sleep':
      return duration
    case 'weight':
      return weightText(entry, isImperial)
    case 'length':
      return lengthText(entry, isImperial)
    case 'picture':
      return ''
    default:
      return side + duration
  }
}

/** What the viewer says of the entry that a picture belongs to. An unknown kind shows as a feed. */
export function captionOf(entry: Tracking, isImperial: boolean) {
  const kind = kindOf(entry) ?? 'breastfeeding'
  const title = kindName(entry) ?? t('tracking.breastfeed')
  return { kind, title, detail: detailOf(kind, entry, isImperial) }
}
