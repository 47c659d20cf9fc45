export { Backdrop } from './Backdrop'
export { Dialog } from './Dialog'
export { DialogStyles } from './DialogStyles'
export { type DialogProps } from './types'
