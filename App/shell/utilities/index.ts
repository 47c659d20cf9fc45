export { debounce } from './debounce'
export { logger } from './logger'
export { getPackageVersion } from './packageVersion'
