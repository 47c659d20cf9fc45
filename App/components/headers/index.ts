export { CommonHeader } from './CommonHeader'
export { HeaderTitle } from './HeaderTitle'
