/** What screens ask the local database about the user's latest entries. */
import { t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { endingSides } from '#/shell/entryCodes'
import { getEntriesOfType } from '#/storage/entries'
import { orElse } from '#/storage/failure'
import { getSelectedFreezers } from '#/storage/freezer'
import { type VirtualFreezerSchema } from '#/storage/records'

/** The name of a side by its stored number; "" for a number that stands for none. */
export function getEndingSide(lastBreast: number): string {
  if (lastBreast === endingSides.left) return t('breastfeeding_pump.left')
  if (lastBreast === endingSides.right) return t('breastfeeding_pump.right')
  return lastBreast === endingSides.both ? t('breastfeeding_pump.both') : ''
}

/** The side on which the baby's last breastfeeding or pumping ended, or "". */
export async function getLastTrackingData(babyId: string, trackingType: number): Promise<string> {
  const { TRACKING_TYPE_BREASTFEEDING, TRACKING_TYPE_PUMPING } = GlobalConstants
  if (trackingType !== TRACKING_TYPE_BREASTFEEDING && trackingType !== TRACKING_TYPE_PUMPING) {
    return ''
  }
  const [latest] = await orElse([], () => getEntriesOfType(babyId, trackingType, 1))
  return latest ? getEndingSide(latest.lastBreast) : ''
}

/** The milk that the user has stored. Kept for the maker, who named it; the app doesn't use it yet. */
export function getFreezerList(userName: string): Promise<VirtualFreezerSchema[] | undefined> {
  return getSelectedFreezers(userName)
}
