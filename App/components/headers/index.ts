export { CommonHeader } from './CommonHeader'
export { BackArrow, CloseCross } from './drawings'
export { HeaderTitle } from './HeaderTitle'
