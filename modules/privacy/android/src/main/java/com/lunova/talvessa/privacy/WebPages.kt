package com.lunova.talvessa.privacy

import android.view.View
import android.webkit.GeolocationPermissions
import android.webkit.PermissionRequest
import android.webkit.WebChromeClient
import com.facebook.react.bridge.ReactApplicationContext
import com.facebook.react.uimanager.ThemedReactContext
import com.facebook.react.uimanager.ViewManager
import com.reactnativecommunity.webview.RNCWebChromeClient
import com.reactnativecommunity.webview.RNCWebView
import com.reactnativecommunity.webview.RNCWebViewManager
import com.reactnativecommunity.webview.RNCWebViewManagerImpl
import com.reactnativecommunity.webview.RNCWebViewPackage

/**
 * The library gives every page the camera and the location as soon as the app itself may use them.
 * `react-native.config.js` puts this package in the place of the library's own.
 */
class WebPagesPackage : RNCWebViewPackage() {
  override fun createViewManagers(context: ReactApplicationContext): List<ViewManager<*, *>> =
    listOf(PageManager())
}

private class PageManager : RNCWebViewManager() {
  override fun createViewInstance(context: ThemedReactContext) =
    RNCWebViewManagerImpl(true).createViewInstance(context, PageView(context))
}

private class PageView(context: ThemedReactContext) : RNCWebView(context) {
  /** The library sets another client when a page may show videos on the whole screen. */
  override fun setWebChromeClient(client: WebChromeClient?) =
    super.setWebChromeClient(client?.let { RefusingClient(this, it) })
}

private class RefusingClient(view: RNCWebView, private val videos: WebChromeClient) :
  RNCWebChromeClient(view) {
  override fun onPermissionRequest(request: PermissionRequest) = request.deny()

  override fun onGeolocationPermissionsShowPrompt(
    origin: String,
    callback: GeolocationPermissions.Callback
  ) = callback.invoke(origin, false, false)

  override fun getDefaultVideoPoster() = videos.defaultVideoPoster

  override fun onShowCustomView(view: View, callback: CustomViewCallback) =
    videos.onShowCustomView(view, callback)

  override fun onHideCustomView() = videos.onHideCustomView()
}
