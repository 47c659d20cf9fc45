module.exports = function (api) {
  const isBrowser = api.caller((caller) => caller?.platform === 'web')
  if (!isBrowser) return { presets: ['babel-preset-expo'] }
  // The preset would add the same plugin without its option: a phone runs animations in an engine of
  // their own, which gets their code as text, and a browser has no use for that second copy.
  return {
    presets: [['babel-preset-expo', { reanimated: false }]],
    plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
  }
}
