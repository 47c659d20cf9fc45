export { CustomTextInput } from './CustomTextInput'
export { readNumber } from './typedNumber'
export { type CustomTextInputProps } from './types'
