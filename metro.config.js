const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// In the browser the database engine is a WebAssembly file.
config.resolver.assetExts.push('wasm')

module.exports = config
