import { useEffect } from 'react'

import { notifications } from '#/platform/notifications'
import { NavigationService } from '#/shell/navigation'
import { checkNotificationPermission, requestNotificationPermission } from '#/shell/permissions'

import { readScreenTarget } from './notificationData'

let isRouted = false

/** Opens the screen of the notification whose press started the app, once, however often a host is shown. */
async function routeLaunchNotification(): Promise<void> {
  if (isRouted) return
  isRouted = true
  const notification = await notifications.launchNotification()
  if (!notification) return
  const target = readScreenTarget(notification.data)
  if (target?.screen === 'ReminderScreen') {
    NavigationService.navigate('ReminderScreen', { notificationData: notification })
  } else if (target?.screen === 'FreezerTrackingScreen') {
    NavigationService.navigate('FreezerTrackingScreen')
  }
}

async function askForPermission(): Promise<void> {
  if (await checkNotificationPermission()) return
  const isGranted = await requestNotificationPermission()
  if (isGranted) console.log('Authorization status:', isGranted)
}

interface PushControllerProps {
  /** The screen that it is placed in; the add-tracking hub also asks for the permission. */
  screenName: 'MyBaby' | 'Tracking'
}

export function PushController({ screenName }: PushControllerProps) {
  useEffect(() => {
    async function start() {
      if (screenName === 'Tracking') await askForPermission()
      await routeLaunchNotification()
    }
    void start()
  }, [screenName])
  return null
}
