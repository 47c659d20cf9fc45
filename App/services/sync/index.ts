export { downloadFromServer } from './download'
export { startOutbox } from './outbox'
