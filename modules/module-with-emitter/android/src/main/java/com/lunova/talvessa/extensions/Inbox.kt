package com.lunova.talvessa.extensions

import android.os.SystemClock
import org.json.JSONObject

internal const val WIDGET_CLICK = "onWidgetClick"
internal const val SHARE_CLICK = "onShareClick"
internal const val SESSION_CONNECT = "onSessionConnect"

/** Long enough for the app to start; a command that nobody heard by then is not carried out later. */
private const val COMMAND_LIFE_MS = 30_000L

/**
 * The way in for the app's own extensions, which run in its process: no other app can call it.
 * What arrives while nobody listens waits, and is delivered once.
 */
object Inbox {
  private class Letter(val event: String, val payload: String, val expiresAt: Long = Long.MAX_VALUE)

  private val waiting = mutableListOf<Letter>()
  private val listeners = mutableMapOf<String, (String) -> Unit>()

  /** A new action replaces one that is still waiting. */
  @Synchronized
  fun postWidgetAction(type: String) {
    waiting.removeAll { it.event == WIDGET_CLICK }
    post(Letter(WIDGET_CLICK, JSONObject().put("type", type).toString()))
  }

  fun postVoiceCommand(json: String) =
    post(Letter(SESSION_CONNECT, json, SystemClock.elapsedRealtime() + COMMAND_LIFE_MS))

  internal fun postSharedFile(path: String) = post(Letter(SHARE_CLICK, path))

  @Synchronized
  internal fun listen(event: String, listener: ((String) -> Unit)?) {
    if (listener == null) listeners.remove(event) else listeners[event] = listener
  }

  @Synchronized
  internal fun deliver(event: String) {
    val listener = listeners[event] ?: return
    val letters = waiting.filter { it.event == event }
    waiting.removeAll(letters)
    letters.filter { it.expiresAt > SystemClock.elapsedRealtime() }.forEach { listener(it.payload) }
  }

  @Synchronized
  private fun post(letter: Letter) {
    waiting.add(letter)
    deliver(letter.event)
  }
}
