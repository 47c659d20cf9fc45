export { Screen, type ScreenProps } from './Screen'
export { StateView } from './StateView'
export { useLeave } from './useLeave'
export { useScreenSignal } from './useScreenSignal'
