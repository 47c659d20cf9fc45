const { withAndroidManifest, withInfoPlist } = require('expo/config-plugins')

/** Whether another app opens a kind of link is told only to an app that names the kind beforehand. */
module.exports = function withOpenableLinks(config, schemes) {
  const onAndroid = withAndroidManifest(config, (file) => {
    const { manifest } = file.modResults
    const named = JSON.stringify(manifest.queries ?? [])
    const intent = schemes
      .filter((scheme) => !named.includes(`"${scheme}"`))
      .map((scheme) => ({
        action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
        data: [{ $: { 'android:scheme': scheme } }],
      }))
    if (intent.length > 0) manifest.queries = [...(manifest.queries ?? []), { intent }]
    return file
  })
  return withInfoPlist(onAndroid, (file) => {
    file.modResults.LSApplicationQueriesSchemes = schemes
    return file
  })
}
