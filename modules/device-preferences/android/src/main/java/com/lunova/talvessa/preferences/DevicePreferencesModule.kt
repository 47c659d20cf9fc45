package com.lunova.talvessa.preferences

import android.content.Context
import android.content.SharedPreferences
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Values that the widget and the voice assistant read as well, from the preferences file named below. */
class DevicePreferencesModule : Module() {
  private val values: SharedPreferences
    get() {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      return context.getSharedPreferences("device_preferences", Context.MODE_PRIVATE)
    }

  override fun definition() = ModuleDefinition {
    Name("DevicePreferences")

    AsyncFunction("get") { key: String ->
      values.getString(key, null)
    }

    AsyncFunction("set") { key: String, value: String ->
      values.edit().putString(key, value).commit()
    }

    AsyncFunction("clear") { key: String ->
      values.edit().remove(key).commit()
    }
  }
}
