export { EntryTime } from './EntryTime'
export { HeaderTrackings } from './HeaderTrackings'
