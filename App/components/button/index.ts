export { BottomButtonsView } from './BottomButtonsView'
export { Button } from './Button'
export { LoadingSpinner } from './LoadingSpinner'
export { TextButton } from './TextButton'
