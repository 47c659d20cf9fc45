export { CustomSpinner } from './CustomSpinner'
export { WheelPicker, type WheelValues } from './WheelPicker'
