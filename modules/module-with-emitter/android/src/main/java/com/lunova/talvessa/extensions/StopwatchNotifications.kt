package com.lunova.talvessa.extensions

import android.app.Notification
import android.app.NotificationChannel
import android.app.NotificationManager
import android.app.PendingIntent
import android.content.Context
import android.content.Intent
import android.os.Build
import org.json.JSONArray
import org.json.JSONObject

private const val CHANNEL = "running_stopwatch"
private const val ID = 7100

private fun JSONArray.objects() = (0 until length()).map { getJSONObject(it) }

/** One ongoing notification for each stopwatch. The system counts in it, also while the app sleeps. */
internal class StopwatchNotifications(private val context: Context) {
  private val manager = context.getSystemService(NotificationManager::class.java)

  /** Takes a `LockScreenFace` of `App/platform/widgets/types.ts`. */
  fun show(face: JSONObject) {
    val stopwatches = face.getJSONArray("stopwatches").objects().associateBy { it.getString("id") }
    manager.activeNotifications
      .filter { it.id == ID && it.tag !in stopwatches }
      .forEach { manager.cancel(it.tag, ID) }
    for ((tag, stopwatch) in stopwatches) {
      manager.notify(tag, ID, describe(builder(face.getString("name")), stopwatch))
    }
  }

  private fun builder(channelName: String): Notification.Builder {
    @Suppress("DEPRECATION") // Android 7 has no channels.
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.O) return Notification.Builder(context)
    // Below the default importance the lock screen would hide it.
    val channel = NotificationChannel(CHANNEL, channelName, NotificationManager.IMPORTANCE_DEFAULT)
    channel.setSound(null, null)
    channel.setShowBadge(false)
    manager.createNotificationChannel(channel)
    return Notification.Builder(context, CHANNEL)
  }

  private fun describe(builder: Notification.Builder, stopwatch: JSONObject): Notification {
    val isRunning = stopwatch.has("countsFrom")
    builder
      .setSmallIcon(context.resources.getIdentifier("notification_icon", "drawable", context.packageName))
      .setContentTitle(stopwatch.getString("title"))
      .setContentText(if (isRunning) null else stopwatch.getString("pausedText"))
      .setContentIntent(intentFor(stopwatch.getString("action")))
      .setWhen(stopwatch.optLong("countsFrom"))
      .setShowWhen(isRunning)
      .setUsesChronometer(isRunning)
      .setVisibility(Notification.VISIBILITY_PUBLIC)
      .setOnlyAlertOnce(true)
      .setOngoing(true)
    for (button in stopwatch.getJSONArray("buttons").objects()) {
      val intent = intentFor(button.getString("action"))
      builder.addAction(Notification.Action.Builder(null, button.getString("label"), intent).build())
    }
    return builder.build()
  }

  private fun intentFor(type: String): PendingIntent {
    val link = ActionLinks.linkFor(context, type)
    val intent = Intent(Intent.ACTION_VIEW, link, context, InboxActivity::class.java)
    return PendingIntent.getActivity(context, 0, intent, PendingIntent.FLAG_IMMUTABLE)
  }
}
