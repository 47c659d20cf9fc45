import { useEffect, useState } from 'react'

import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { isAndroid, isIos } from '#/platform/os'
import { GlobalConstants } from '#/shell/constants'
import { PushController } from '#/shell/notifications'
import {
  _checkNotificationPermissionForAndroid,
  _requestNotificationPermissionForAndroid,
} from '#/shell/permissions'
import { getStoredText, storeText } from '#/shell/storedValues'

const { NOTIF_PERMISSIONS } = GlobalConstants

/** Asks whether the app may notify the user, until she agrees; only then does the phone ask as well. */
export function NotificationConsent() {
  const [hasAgreed, setAgreed] = useState<boolean>()

  useEffect(() => {
    async function start() {
      const isStored = (await getStoredText(NOTIF_PERMISSIONS)) === 'true'
      setAgreed(isStored)
      if (isStored && (await _checkNotificationPermissionForAndroid())) {
        await _requestNotificationPermissionForAndroid()
      }
    }
    void start()
  }, [])

  const agree = () => {
    setAgreed(true)
    // If it can't be stored, she is asked again next time.
    void storeText(NOTIF_PERMISSIONS, 'true')
    if (isAndroid) void _requestNotificationPermissionForAndroid()
  }

  if (hasAgreed) return isIos && <PushController screenName="Tracking" />
  return (
    <Dialog
      visible={hasAgreed === false}
      title={t('notifications.permission_header')}
      message={t('notifications.permission_text')}
      positive={t('notifications.ok')}
      positiveOnPress={agree}
    />
  )
}
