export { findRequiredUpdate, type Update } from './requiredUpdate'
export { gotoStorePage } from './storePage'
