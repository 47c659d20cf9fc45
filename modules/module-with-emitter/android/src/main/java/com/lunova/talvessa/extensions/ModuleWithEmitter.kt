package com.lunova.talvessa.extensions

import android.content.Context
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import org.json.JSONObject

private val EVENTS = arrayOf(WIDGET_CLICK, SHARE_CLICK, SESSION_CONNECT)

/** Stands between the app and its widget, its notifications, the voice assistant and shared files. */
class ModuleWithEmitter : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  override fun definition() = ModuleDefinition {
    Name("ModuleWithEmitter")

    Events(*EVENTS)

    for (event in EVENTS) {
      OnStartObserving(event) {
        Inbox.listen(event) { payload -> sendEvent(event, mapOf("payload" to payload)) }
        // A waiting widget action is the app's to ask for.
        if (event != WIDGET_CLICK) Inbox.deliver(event)
      }
      OnStopObserving(event) { Inbox.listen(event, null) }
    }

    OnDestroy { EVENTS.forEach { Inbox.listen(it, null) } }

    // Asynchronous, so that it runs after the start of a listening that was asked for before it.
    AsyncFunction<Unit>("widgetInitialEvent") { Inbox.deliver(WIDGET_CLICK) }

    Function("saveWidgetData") { json: String -> WidgetRecords.keep(context, json) }

    Function("actionLink") { type: String -> ActionLinks.linkFor(context, type).toString() }

    // On the main thread, the activity that is being started has come to the front by then.
    AsyncFunction<String?>("takeStartingShortcut") {
      appContext.currentActivity?.intent?.let { takeStartingShortcut(it) }
    }.runOnQueue(Queues.MAIN)

    AsyncFunction("showStopwatches") { json: String ->
      StopwatchNotifications(context).show(JSONObject(json))
    }
  }
}
