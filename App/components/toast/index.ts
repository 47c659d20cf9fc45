export { CustomToast } from './CustomToast'
export { ToastHost } from './ToastHost'
export { ToastMessage, type ToastStyles } from './ToastMessage'
