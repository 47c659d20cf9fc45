export { downloadFromServer } from './download'
export { checkImportedSessions, isBlankSession, noteImportedSessions } from './importedSessions'
export { downloadMilkOf } from './milk'
export { startOutbox } from './outbox'
