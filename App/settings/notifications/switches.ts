/** The switches that the phone keeps, by the `Key` of their row. A missing entry always means on. */
import { type TextKey } from '#/i18n'
import { matchAlerts } from '#/notifications'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'

export interface StoredSwitch {
  entry: string
  /** For screen readers. */
  label: TextKey
  /** The entry says "never show again": it holds "true" for off, and is removed for on. */
  isNeverAgain?: true
  /** The switch governs alerts of the phone, which need the system's permission. */
  hasAlerts?: true
}

export const storedSwitches: Readonly<Record<string, StoredSwitch>> = {
  'Milk About to Expire': {
    entry: GlobalConstants.MILK_ABOUT_TO_EXPIRE_NOTIF,
    label: 'accessibility_labels.milk_about_to_expire',
    hasAlerts: true,
  },
  'Milk Expired': {
    entry: GlobalConstants.MILK_EXPIRE_NOTIF,
    label: 'accessibility_labels.milk_expired',
    hasAlerts: true,
  },
  'Missing Milk Volume': {
    entry: GlobalConstants.VOLUME_NEVER_SHOW_AGAIN,
    label: 'accessibility_labels.missing_milk_volume',
    isNeverAgain: true,
  },
  'Breastfeeding & Pumping': {
    entry: GlobalConstants.NEVER_SHOW_BAD_ARTICLES,
    label: 'accessibility_labels.breastfeeding_and_pumping',
    isNeverAgain: true,
  },
  'Pump Session Complete': {
    entry: GlobalConstants.PUMP_COMPLETE_NEVER_SHOW_AGAIN,
    label: 'accessibility_labels.pump_session_complete',
    isNeverAgain: true,
  },
  'Breastfeeding Confidence': {
    entry: GlobalConstants.BCA_POPUP_NOTIF,
    label: 'accessibility_labels.breastfeeding_confidence',
  },
  'Content Personalization': {
    entry: GlobalConstants.CP_POPUP_NOTIF,
    label: 'accessibility_labels.content_personalization',
  },
  'Baby Birth Date': {
    entry: GlobalConstants.BIRTHDAY_POPUP_NOTIF,
    label: 'accessibility_labels.baby_birth_date',
  },
  Congratulations: {
    entry: GlobalConstants.VIRTUAL_FREEZER_CONGRTS_NOTIF,
    label: 'accessibility_labels.congratulations',
  },
}

export async function readSwitch({ entry, isNeverAgain }: StoredSwitch): Promise<boolean> {
  return (await getStoredText(entry)) !== (isNeverAgain ? 'true' : 'false')
}

/** The entry comes first: the alerts go by it. */
export async function writeSwitch(stored: StoredSwitch, isOn: boolean): Promise<void> {
  const { entry, isNeverAgain, hasAlerts } = stored
  if (!isNeverAgain) await keyValueStore.setItem(entry, String(isOn))
  else if (isOn) await keyValueStore.removeItem(entry)
  else await keyValueStore.setItem(entry, 'true')
  if (hasAlerts) await matchAlerts()
}
