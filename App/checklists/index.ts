export { ChecklistScreen } from './ChecklistScreen'
export { ChecklistDetailScreen } from './detail/ChecklistDetailScreen'
