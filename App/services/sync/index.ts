export { downloadFromServer } from './download'
export { startOutbox } from './outbox'
export { readAllPages } from './pages'
export { keepPicture } from './pictures'
