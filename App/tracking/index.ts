export { NappyTrackingScreen } from './nappy/NappyTrackingScreen'
export { TrackingScreen } from './hub/TrackingScreen'
