export { NappyTrackingScreen } from './nappy/NappyTrackingScreen'
export { TrackingScreen } from './hub/TrackingScreen'
export { ContractionScreen } from './contraction/ContractionScreen'
export { SleepScreen } from './sleep/SleepScreen'
