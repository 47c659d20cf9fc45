const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// In the browser the database engine is a WebAssembly file.
config.resolver.assetExts.push('wasm')

// The settings are written into the code, so what was compiled with other settings must not be reused.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion += settings.sort().join()

/** A browser asks the server that served the app. A phone has no such server to fall back on. */
function requireServerAddress(platform) {
  if (!['android', 'ios'].includes(platform)) return
  if (/^https?:\/\/./.test(process.env.EXPO_PUBLIC_BASE_URL ?? '')) return
  throw new Error(
    "A phone build needs EXPO_PUBLIC_BASE_URL, the address of the maker's server. " +
      'The local server has http://localhost:8080/api/.',
  )
}

const { getTransformOptions } = config.transformer
config.transformer.getTransformOptions = async (entries, bundle, ...rest) => {
  requireServerAddress(bundle.platform)
  const options = await getTransformOptions(entries, bundle, ...rest)
  // A module runs when something of it is first used, not when it is imported: the start runs no
  // screen that it doesn't show. What has to run unasked is imported bare: `import './module'`.
  return { ...options, transform: { ...options.transform, inlineRequires: true } }
}

module.exports = config
