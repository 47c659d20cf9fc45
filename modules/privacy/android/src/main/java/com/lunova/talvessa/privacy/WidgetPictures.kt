package com.lunova.talvessa.privacy

import android.content.Intent
import android.content.pm.PackageManager.MATCH_DEFAULT_ONLY
import android.content.pm.PackageManager.PERMISSION_GRANTED
import android.net.Uri
import android.os.ParcelFileDescriptor
import com.reactnativeandroidwidget.RNWidgetImageProvider

/**
 * The home screen fetches the widget as a picture, which shows the latest feeds. The library's own
 * provider, which `withClosedLibraries` takes out, hands it to any app.
 */
class WidgetPictures : RNWidgetImageProvider() {
  override fun openFile(uri: Uri, mode: String): ParcelFileDescriptor? {
    if (!isHomeScreen()) throw SecurityException("Only the home screen may show the widget")
    return super.openFile(uri, mode)
  }

  /** The system's own home screens have the permission, any other one is the user's choice. */
  private fun isHomeScreen(): Boolean {
    val app = requireNotNull(context)
    val permission = "android.permission.BIND_APPWIDGET"
    if (app.checkCallingPermission(permission) == PERMISSION_GRANTED) return true
    val home = Intent(Intent.ACTION_MAIN).addCategory(Intent.CATEGORY_HOME)
    val chosen = app.packageManager.resolveActivity(home, MATCH_DEFAULT_ONLY)
    return chosen != null && chosen.activityInfo.packageName == callingPackage
  }
}
