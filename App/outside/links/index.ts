export { DeepLinkHandler } from './DeepLinkHandler'
export { articleIdOf, withPlainScheme } from './linkRules'
