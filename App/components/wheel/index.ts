export { CustomSpinner } from './CustomSpinner'
export { WheelPicker, type WheelValues } from './WheelPicker'
export { secondsOnWheels, wheelsOf } from './wheelTime'
