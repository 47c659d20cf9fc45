export { downloadFromServer } from './download'
export { downloadMilkOf } from './milk'
export { startOutbox } from './outbox'
