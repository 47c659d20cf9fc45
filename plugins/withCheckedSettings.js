const { withDangerousMod } = require('expo/config-plugins')

const { refuseWrongSettings, unsetSettings } = require('../buildSettings')

/** Writes the native projects with sound settings only, and says once which are unset. */
module.exports = function withCheckedSettings(config) {
  let untold = unsetSettings()
  const check = (project) => {
    refuseWrongSettings('EXPO_PUBLIC_SIGN_IN_SCHEME')
    if (untold.length > 0) {
      const title = "\nUnset settings, and what doesn't work without them:"
      console.warn([title, ...untold].join('\n  '))
    }
    untold = []
    return project
  }
  return withDangerousMod(withDangerousMod(config, ['android', check]), ['ios', check])
}
