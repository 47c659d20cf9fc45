const { withAppDelegate, withMainActivity } = require('expo/config-plugins')

/** Makes both native shells start the root component that index.ts registers, instead of "main". */
module.exports = function withRootComponentName(config, name) {
  const replace = (file, from, to) => {
    // A prebuild with --no-clean finds its own work.
    if (file.modResults.contents.includes(to)) return file
    if (!file.modResults.contents.includes(from)) {
      throw new Error(`The native template no longer holds ${from}`)
    }
    file.modResults.contents = file.modResults.contents.replace(from, to)
    return file
  }
  const withActivity = withMainActivity(config, (file) =>
    replace(
      file,
      'getMainComponentName(): String = "main"',
      `getMainComponentName(): String = "${name}"`,
    ),
  )
  // iOS starts by scenes, and the scene's delegate asks the app's delegate for the name.
  const window = 'var window: UIWindow?'
  return withAppDelegate(withActivity, (file) =>
    replace(file, window, `${window}\n  let reactNativeFactoryModuleName = "${name}"`),
  )
}
