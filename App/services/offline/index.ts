export { OfflineComponent } from './OfflineComponent'
