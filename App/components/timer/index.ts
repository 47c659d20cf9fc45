export {
  CustomTimerOnly,
  CustomTimerOnlyStyles,
  type TimerCommand,
  type TimerHandle,
} from './CustomTimerOnly'
export { timerText } from './timerText'
