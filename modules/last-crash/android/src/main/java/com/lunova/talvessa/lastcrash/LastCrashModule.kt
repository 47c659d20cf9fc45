package com.lunova.talvessa.lastcrash

import android.content.Context
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

private const val ENTRY = "lastCrash"
private var isListening = false

/** Notes the exception that ends the app, for the next start to report. The system deals with it as ever. */
class LastCrashModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  override fun definition() = ModuleDefinition {
    Name("LastCrash")

    OnCreate {
      // The module is made again when the app's logic restarts.
      if (!isListening) {
        isListening = true
        listen(context.applicationContext)
      }
    }

    AsyncFunction("take") {
      val notes = notesOf(context)
      val text = notes.getString(ENTRY, null)
      notes.edit().remove(ENTRY).commit()
      text
    }
  }

  private fun notesOf(context: Context) =
    context.getSharedPreferences("last_crash", Context.MODE_PRIVATE)

  private fun listen(context: Context) {
    val systemHandler = Thread.getDefaultUncaughtExceptionHandler()
    Thread.setDefaultUncaughtExceptionHandler { thread, exception ->
      notesOf(context).edit().putString(ENTRY, exception.stackTraceToString()).commit()
      systemHandler?.uncaughtException(thread, exception)
    }
  }
}
