const { withAppDelegate, withMainActivity } = require('expo/config-plugins')

/** Makes both native shells start the root component that index.ts registers, instead of "main". */
module.exports = function withRootComponentName(config, name) {
  const replace = (file, from, to) => {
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
  return withAppDelegate(withActivity, (file) =>
    replace(file, 'withModuleName: "main"', `withModuleName: "${name}"`),
  )
}
