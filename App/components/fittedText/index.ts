export { FittedText } from './FittedText'
