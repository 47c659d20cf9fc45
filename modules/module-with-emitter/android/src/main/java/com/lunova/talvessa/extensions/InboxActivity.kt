package com.lunova.talvessa.extensions

import android.app.Activity
import android.content.ContentResolver
import android.content.Intent
import android.net.Uri
import android.os.Bundle
import android.util.Log
import java.io.File
import java.util.UUID
import kotlin.concurrent.thread

private const val COPY_LIFE_MS = 24 * 60 * 60 * 1000L

/**
 * Takes a widget's tap or a shared file, brings the app forward and ends, unseen. The main activity
 * can't do this: Android hands it its first intent again whenever it restores it.
 */
class InboxActivity : Activity() {
  override fun onCreate(savedInstanceState: Bundle?) {
    super.onCreate(savedInstanceState)
    when {
      savedInstanceState != null -> finish()
      intent.action == Intent.ACTION_SEND -> receiveFile()
      else -> {
        intent.data?.let { ActionLinks.typeOf(this, it) }?.let(Inbox::postWidgetAction)
        openApp()
      }
    }
  }

  /** The right to read the file ends with this activity, so it stays until the copy is made. */
  private fun receiveFile() {
    thread {
      val folder = File(cacheDir, "shared").apply { mkdirs() }
      val oldest = System.currentTimeMillis() - COPY_LIFE_MS
      folder.listFiles()?.filter { it.lastModified() < oldest }?.forEach { it.delete() }

      val copy = File(folder, "${UUID.randomUUID()}.xlsx")
      try {
        copySharedFile(copy)
      } catch (error: Exception) {
        // The app is told all the same: it finds no file, and says so to the user.
        Log.w("InboxActivity", "The shared file could not be read", error)
        copy.delete()
      }
      Inbox.postSharedFile(copy.path)
      runOnUiThread { openApp() }
    }
  }

  private fun copySharedFile(copy: File) {
    @Suppress("DEPRECATION") // Its successor needs Android 13.
    val source = intent.getParcelableExtra<Uri>(Intent.EXTRA_STREAM)
    // A plain path would let the sender name one of this app's private files.
    require(source != null && source.scheme == ContentResolver.SCHEME_CONTENT)
    checkNotNull(contentResolver.openInputStream(source)).use { input ->
      copy.outputStream().use { input.copyTo(it) }
    }
  }

  private fun openApp() {
    packageManager.getLaunchIntentForPackage(packageName)?.let { startActivity(it) }
    finish()
  }
}
