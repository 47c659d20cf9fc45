export { startMilkAlerts } from './alerts'
export {
  afterMove,
  afterUse,
  type ContainerLabel,
  ContainerType,
  emptyLabel,
  isExpired,
  isThawed,
  isUsable,
  labelProblem,
  Location,
  newContainer,
  notChosen,
  otherLocation,
  readLabelField,
  type Volume,
} from './containerRules'
export { closeCongratulation, isCongratulationDue, isNumberTaken } from './stock'
