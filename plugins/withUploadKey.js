const { withAppBuildGradle } = require('expo/config-plugins')

const keys = `    signingConfigs {
        release {
            storeFile file(findProperty('uploadKeystore') ?: 'debug.keystore')
            storePassword findProperty('uploadKeystorePassword') ?: 'android'
            keyAlias findProperty('uploadKey') ?: 'androiddebugkey'
            keyPassword findProperty('uploadKeyPassword') ?: 'android'
        }
`

/**
 * The template signs an Android release with the debug key, which no store accepts. This makes it the
 * key that the build's Gradle properties name; without them, the release is one to try out.
 */
module.exports = function withUploadKey(config) {
  return withAppBuildGradle(config, (file) => {
    const { contents } = file.modResults
    if (contents.includes(keys)) return file
    const changed = contents
      .replace('    signingConfigs {\n', keys)
      .replace(/(buildTypes \{.*?\brelease \{.*?signingConfigs\.)debug/s, '$1release')
    if (!changed.includes(keys) || !changed.includes('signingConfigs.release')) {
      throw new Error('The native template signs a release in another way')
    }
    file.modResults.contents = changed
    return file
  })
}
