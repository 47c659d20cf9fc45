/** The app's own way of bundling, with the empty app in the place of its entry. */
const config = require('../../metro.config')

const entry = require.resolve('../../index.ts')

config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, name, platform)
  return found.filePath === entry ? { ...found, filePath: require.resolve('./index.tsx') } : found
}

module.exports = config
