/**
 * The records of the local database, as every screen, the store and the server client see them:
 * plain copies with nested records in place of links.
 */
export type * from './byTable'
export type * from './changes'
export type * from './checklists'
export type * from './content'
export type * from './entries'
export type * from './family'
export type * from './milk'
export type * from './profile'
export type * from './reminders'
