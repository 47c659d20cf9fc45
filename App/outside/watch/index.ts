export { WatchDataHandler } from './WatchDataHandler'
