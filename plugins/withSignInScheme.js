/**
 * Android opens the app only for links whose scheme the build knows, and the server names the one to
 * which the sign-in returns. Browsers turn its capitals into small letters.
 */
module.exports = function withSignInScheme(config) {
  const scheme = process.env.EXPO_PUBLIC_SIGN_IN_SCHEME
  if (!scheme) return config
  return { ...config, scheme: [...new Set([...config.scheme, scheme, scheme.toLowerCase()])] }
}
