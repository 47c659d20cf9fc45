export { ContainerType, Location } from '#/shell/entryCodes'

export {
  afterMove,
  afterUse,
  type ContainerLabel,
  emptyLabel,
  isExpired,
  isThawed,
  isUsable,
  labelProblem,
  newContainer,
  notChosen,
  otherLocation,
  readLabelField,
  type Volume,
} from './containerRules'
export { isMilkGone, linkedContainer } from './entryMilk'
export { closeCongratulation, isCongratulationDue, isNumberTaken } from './stock'
