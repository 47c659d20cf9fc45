package com.lunova.talvessa.extensions

import android.content.Context
import android.net.Uri
import java.util.UUID

/**
 * A widget reaches the app by a link, and any app can send a link. So these carry a key that is made
 * on this phone and that only the app's own widget and notifications are given.
 */
internal object ActionLinks {
  fun linkFor(context: Context, type: String): Uri =
    Uri.Builder()
      .scheme("talvessa-widget")
      .authority("action")
      .appendQueryParameter("key", key(context))
      .appendQueryParameter("type", type)
      .build()

  /** Null for a link that this app didn't make. */
  fun typeOf(context: Context, link: Uri): String? =
    if (link.isHierarchical && link.getQueryParameter("key") == key(context)) {
      link.getQueryParameter("type")
    } else {
      null
    }

  @Synchronized
  private fun key(context: Context): String {
    val values = context.getSharedPreferences("action_links", Context.MODE_PRIVATE)
    return values.getString("key", null)
      ?: UUID.randomUUID().toString().also { values.edit().putString("key", it).commit() }
  }
}
