package com.lunova.talvessa.exactalarms

import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent

/**
 * A daily notification is an alarm at a fixed moment, which would ring at a wrong hour after a flight
 * until the app is opened. Its library sets the alarms anew when the phone has started, so here it is
 * told the same after a change of zone.
 */
class ZoneChangeReceiver : BroadcastReceiver() {
  override fun onReceive(context: Context, intent: Intent) {
    if (intent.action != Intent.ACTION_TIMEZONE_CHANGED) return
    context.sendBroadcast(Intent(PHONE_STARTED).setClassName(context, NOTIFICATIONS))
  }

  private companion object {
    /** Of the actions that the library listens to, one that an app may send. */
    const val PHONE_STARTED = "com.htc.intent.action.QUICKBOOT_POWERON"
    const val NOTIFICATIONS = "expo.modules.notifications.service.NotificationsService"
  }
}
