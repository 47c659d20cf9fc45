export { downloadFromServer } from './download'
export { startOutbox } from './outbox'
export { keepPicture } from './pictures'
