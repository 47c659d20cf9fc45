export { CustomTimerOnly } from './CustomTimerOnly'
export { timerText } from './timerText'
