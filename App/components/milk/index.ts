export { CongratulationDialog } from './CongratulationDialog'
export { ContainerFields } from './ContainerFields'
export { containerOptions, LocationRow } from './LabelRows'
export { NumberTakenDialog } from './NumberTakenDialog'
