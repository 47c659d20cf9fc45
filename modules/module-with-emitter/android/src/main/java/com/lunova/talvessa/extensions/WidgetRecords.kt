package com.lunova.talvessa.extensions

import android.content.Context
import org.json.JSONObject

/**
 * The newest record of each kind, as JSON text in the preferences file "widget_records". The key is
 * the record's type; each stopwatch has its own, such as "ongoing_session.sleep".
 */
internal object WidgetRecords {
  fun keep(context: Context, json: String) {
    val data = JSONObject(json)
    val records =
      if (data.has("type")) listOf(data)
      else listOf(data.getJSONObject("virtualStorage"), data.getJSONObject("lastSession"))
    val values = context.getSharedPreferences("widget_records", Context.MODE_PRIVATE).edit()
    records.forEach { values.putString(kindOf(it), it.toString()) }
    values.apply()
  }

  private fun kindOf(record: JSONObject): String {
    val type = record.getString("type")
    if (type != "ongoing_session") return type
    return "$type.${record.getJSONObject("data").getString("type")}"
  }
}
