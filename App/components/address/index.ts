export { CustomMeasurementListView } from './CustomMeasurementListView'
export { DialogSelectAddress } from './DialogSelectAddress'
export { StatesList } from './StatesList'
