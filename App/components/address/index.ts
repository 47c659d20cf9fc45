export { type AddressOption } from './addressOptions'
export { CustomMeasurementListView, type ListEntry } from './CustomMeasurementListView'
export { DialogSelectAddress } from './DialogSelectAddress'
export { StatesList } from './StatesList'
