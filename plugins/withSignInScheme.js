const { withAndroidManifest } = require('expo/config-plugins')

/**
 * Android opens the app only for links whose scheme the build knows, and the server names the one to
 * which the sign-in returns. Browsers turn its capitals into small letters.
 */
module.exports = function withSignInScheme(config) {
  const scheme = process.env.EXPO_PUBLIC_SIGN_IN_SCHEME
  if (scheme) {
    const schemes = [...config.scheme, scheme, scheme.toLowerCase()]
    return { ...config, scheme: [...new Set(schemes)] }
  }
  // This runs only as the native projects are written.
  return withAndroidManifest(config, () => {
    throw new Error(
      "A phone build needs EXPO_PUBLIC_SIGN_IN_SCHEME, the server's aadb2cRedirectUrl. " +
        'The local server has "Talvessa".',
    )
  })
}
