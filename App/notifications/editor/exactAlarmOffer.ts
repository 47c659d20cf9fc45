import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { keyValueStore } from '#/platform/keyValueStore'
import { isAndroid } from '#/platform/os'
import { permissions } from '#/platform/permissions'
import { GlobalConstants } from '#/shell/constants'
import { getStoredText } from '#/shell/storedValues'

import { renewAlerts } from '../alerts/startAlerts'

async function request(): Promise<void> {
  const [status] = await permissions.request(['exactAlarms'])
  // What was scheduled without the permission stays inexact.
  if (status === 'granted') await renewAlerts()
}

/** From Android 14 on a reminder can be late unless the user allows exact alarms. She is asked once. */
export async function offerExactAlarms(): Promise<void> {
  if (!isAndroid || (await getStoredText(GlobalConstants.EXACT_ALARMS_OFFERED))) return
  const [status] = await permissions.check(['exactAlarms'])
  if (status === 'granted') return
  await keyValueStore.setItem(GlobalConstants.EXACT_ALARMS_OFFERED, 'true')
  systemAlert.show({
    title: t('tracking.exact_alarms_title'),
    message: t('tracking.exact_alarms_message'),
    buttons: [
      { text: t('generic.cancel'), style: 'cancel' },
      { text: t('generic.setting'), onPress: () => void request().catch(console.warn) },
    ],
  })
}
