export { Screen, type ScreenProps } from './Screen'
export { StateView } from './StateView'
export { useBackKey } from './useBackKey'
