const { AndroidConfig, withAndroidManifest, withInfoPlist } = require('expo/config-plugins')

const { ensureToolsAvailable, getMainApplicationOrThrow } = AndroidConfig.Manifest

/** Keeps an element of a library's manifest out of the app's. */
const without = (elements = [], ...names) => [
  ...elements.filter(({ $ }) => !names.includes($['android:name'])),
  ...names.map((name) => ({ $: { 'android:name': name, 'tools:node': 'remove' } })),
]

/**
 * Takes back what libraries claim beyond the app's needs. Plugins run from last to first: list it
 * before those of the libraries.
 */
module.exports = function withClosedLibraries(config) {
  const onAndroid = withAndroidManifest(config, (file) => {
    const { manifest } = ensureToolsAvailable(file.modResults)
    const application = getMainApplicationOrThrow(file.modResults)
    // Only Android 11 and older need the location to find a pump, and "uses-permission-sdk-23" says so.
    manifest['uses-permission'] = without(
      manifest['uses-permission'],
      'android.permission.ACCESS_COARSE_LOCATION',
      'android.permission.ACCESS_FINE_LOCATION',
    )
    // `modules/privacy` has another one.
    application.provider = without(
      application.provider,
      'com.reactnativeandroidwidget.RNWidgetImageProvider',
    )
    return file
  })
  return withInfoPlist(onAndroid, (file) => {
    // Nothing of the app wakes up by itself to load something.
    const { UIBackgroundModes: modes } = file.modResults
    file.modResults.UIBackgroundModes = modes.filter((mode) => mode !== 'fetch')
    return file
  })
}
