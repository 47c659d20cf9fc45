package com.lunova.talvessa.wearconnectivity

import com.google.android.gms.wearable.MessageClient
import com.google.android.gms.wearable.Wearable
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Messages in both directions are JSON text, in UTF-8, on this path. */
private const val PATH = "/talvessa"
private const val RECEIVED = "onMessageReceived"

/**
 * Exchanges messages with the watch app while the phone's app runs. The system passes them only between
 * apps with the same package name and signature.
 */
class WearConnectivityModule : Module() {
  private val context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  private var listening: MessageClient? = null

  private val listener = MessageClient.OnMessageReceivedListener { message ->
    if (message.path == PATH) sendEvent(RECEIVED, mapOf("json" to message.data.decodeToString()))
  }

  private fun stopListening() {
    listening?.removeListener(listener)
    listening = null
  }

  override fun definition() = ModuleDefinition {
    Name("AndroidWearConnectivity")

    Events(RECEIVED)

    OnStartObserving(RECEIVED) {
      listening = Wearable.getMessageClient(context).also { it.addListener(listener) }
    }

    OnStopObserving(RECEIVED) { stopListening() }

    OnDestroy { stopListening() }

    // On a phone that has never had a watch the question fails, which is no fault.
    AsyncFunction("sendMessage") { json: String ->
      val client = Wearable.getMessageClient(context)
      Wearable.getNodeClient(context).connectedNodes.addOnSuccessListener { watches ->
        watches.forEach { client.sendMessage(it.id, PATH, json.encodeToByteArray()) }
      }
      Unit
    }
  }
}
