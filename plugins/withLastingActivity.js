const { AndroidConfig, withAndroidManifest, withMainActivity } = require('expo/config-plugins')

/** Android would build the activity anew for these too, and what is being typed would be lost. */
const changesToOutlast = ['fontScale', 'density']

const creation = 'super.onCreate(null)'

const freshStart = `// An activity that Android restores gets its first intent again, whose link or shortcut has been followed.
    val isFromHistory = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) {
      setIntent(android.content.Intent(android.content.Intent.ACTION_MAIN))
    }
    ${creation}
  }

  /** The newest intent may come before the app's script, which then asks what it was started with. */
  override fun onNewIntent(intent: android.content.Intent) {
    setIntent(intent)
    super.onNewIntent(intent)
  }`

/** Makes Android's one activity forget what it was started with, and outlast a change of the font. */
module.exports = function withLastingActivity(config) {
  const withChanges = withAndroidManifest(config, (file) => {
    const { $: activity } = AndroidConfig.Manifest.getMainActivityOrThrow(file.modResults)
    const outlasted = (activity['android:configChanges'] ?? '').split('|')
    activity['android:configChanges'] = [...new Set([...outlasted, ...changesToOutlast])].join('|')
    return file
  })
  return withMainActivity(withChanges, (file) => {
    const { contents } = file.modResults
    // A prebuild with --no-clean finds its own work.
    if (contents.includes('isFromHistory')) return file
    const end = new RegExp(`${creation.replace(/[().]/g, '\\$&')}\\n  \\}`)
    if (!end.test(contents)) throw new Error(`The native template no longer ends with ${creation}`)
    file.modResults.contents = contents.replace(end, freshStart)
    return file
  })
}
