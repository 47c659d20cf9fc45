export { LongList } from './LongList'
export { type Section, SectionedList } from './SectionedList'
export { SwipeRow } from './SwipeRow'
