/** What the dashboard and the album say about an entry in one line. */
import { lengthText, volumeText, weightText } from '#/components/entryAmounts'
import { kindOf, nappyName } from '#/components/entryKinds'
import { t } from '#/i18n'
import { convertSecToHourMin } from '#/shell/dates'
import { endingSides } from '#/shell/entryCodes'
import { type Tracking } from '#/storage/records'

/**
 * Any value but the left one reads as right, so a caller has to deal with both sides first.
 */
function side({ lastBreast }: Tracking): string {
  return t(lastBreast === endingSides.left ? 'tracking.left' : 'tracking.right')
}

/**
 * `kind` is worked out from the entry when the caller leaves it out or passes undefined.
 */
export function entrySummary(entry: Tracking, isImperial: boolean, kind = kindOf(entry)): string {
  // A function, so that the time is formatted just for the kinds that show it.
  const duration = () => convertSecToHourMin(Math.trunc(entry.durationTotal))
  switch (kind) {
    case 'contraction':
      return t('tracking.cont') + duration()
    case 'breastfeeding':
      return side(entry) + duration()
    case 'pumping':
      // Both sides must be tested before `side` is asked, which would call them right.
      return (
        (entry.lastBreast === endingSides.both ? t('tracking.breast') : side(entry)) +
        volumeText(entry, isImperial)
      )
    case 'bottle':
      return volumeText(entry, isImperial)
    case 'nappy':
      return nappyName(entry.batchType)
    case 'sleep':
      return duration()
    case 'weight':
      return weightText(entry, isImperial)
    case 'length':
      return lengthText(entry, isImperial)
    case 'picture':
      return t('tracking.picture')
    // A type that `kindOf` doesn't know, such as 99 in the tests, gives an empty line.
    case undefined:
      return ''
  }
}
