export { BottomButtonsView } from './BottomButtonsView'
export { Button, type ButtonProps } from './Button'
export { LoadingSpinner } from './LoadingSpinner'
export { TextButton } from './TextButton'
