const { existsSync } = require('node:fs')

const { refuseWrongSettings, unsetSettings } = require('../buildSettings')

/** `expo run:…` writes a native project only if there is none. */
const writesProjects = (command) =>
  command === 'prebuild' ||
  (command === 'run:android' && !existsSync('android')) ||
  (command === 'run:ios' && !existsSync('ios'))

let isChecked = false

/**
 * Refuses wrong settings, and says once which are unset, before Expo writes the native projects. Their
 * own plugins run too late: the bare template would stay, and `expo run:android` take it for the app.
 */
module.exports = function withCheckedSettings(config) {
  if (isChecked || !writesProjects(process.argv[2])) return config
  refuseWrongSettings('EXPO_PUBLIC_SIGN_IN_SCHEME')
  isChecked = true
  const unset = unsetSettings()
  if (unset.length > 0) {
    console.warn(["Unset settings, and what doesn't work without them:", ...unset].join('\n  '))
  }
  return config
}
