export { CustomToast } from './CustomToast'
export { ToastHost } from './ToastHost'
export { ToastMessage } from './ToastMessage'
