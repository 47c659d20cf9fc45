export { RemoteConfig } from './RemoteConfig'
