const { getDefaultConfig } = require('expo/metro-config')

const { refuseWrongSettings } = require('./buildSettings')

const config = getDefaultConfig(__dirname)

// In the browser the database engine is a WebAssembly file.
config.resolver.assetExts.push('wasm')

// An empty setting counts as unset, so the app has its defaults.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
for (const [name, value] of settings) if (!value) delete process.env[name]
// They are written into the code, so what was compiled with other settings must not be reused.
config.cacheVersion += settings.sort().join()

const { getTransformOptions } = config.transformer
config.transformer.getTransformOptions = async (entries, bundle, ...rest) => {
  // A browser asks the server that served the app. A phone has no such server to fall back on.
  if (['android', 'ios'].includes(bundle.platform)) refuseWrongSettings('EXPO_PUBLIC_BASE_URL')
  const options = await getTransformOptions(entries, bundle, ...rest)
  // A module runs when something of it is first used, not when it is imported: the start runs no
  // screen that it doesn't show. What has to run unasked is imported bare: `import './module'`.
  return { ...options, transform: { ...options.transform, inlineRequires: true } }
}

module.exports = config
