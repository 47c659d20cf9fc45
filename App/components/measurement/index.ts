export { AmountEntry } from './AmountEntry'
export { CustomMeasurementsView } from './CustomMeasurementsView'
export { CustomMeasurementView, type CustomMeasurementViewProps } from './CustomMeasurementView'
export { type MeasuringUnit, type UnitMarks } from './unitMarks'
