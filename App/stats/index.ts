export { StatsExportListScreen } from './export/StatsExportListScreen'
export { HeaderStats } from './header/HeaderStats'
export { StatsListItem } from './row/StatsListItem'
export { StatsScreen } from './StatsScreen'
