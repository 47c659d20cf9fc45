package com.lunova.talvessa.extensions

import android.content.Intent
import android.os.BaseBundle

/** How expo-quick-actions marks the intent of a launcher shortcut, and where it puts the shortcut. */
private const val SHORTCUT_ACTION = "expo.modules.quickactions.SHORTCUT"
private const val SHORTCUT_EXTRA = "shortcut_data"

/**
 * The type of the launcher shortcut that an activity was started with, once. The library looks only
 * when the app's logic loads, which a widget or a push message may have caused long before.
 */
internal fun takeStartingShortcut(intent: Intent): String? {
  if (intent.action != SHORTCUT_ACTION) return null
  intent.action = Intent.ACTION_MAIN
  @Suppress("DEPRECATION") // Its successor needs Android 13.
  val shortcut = intent.extras?.get(SHORTCUT_EXTRA) as? BaseBundle
  return shortcut?.getString("id")
}
