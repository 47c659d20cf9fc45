export { HeaderTrackings } from './HeaderTrackings'
