/** What a scrolling view takes as its `refreshControl`. */
export { RefreshControl as PullToRefresh } from 'react-native'
