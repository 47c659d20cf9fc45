/**
 * What travels between the app and the maker's server: the configuration document, the bodies of
 * the requests and the members of the replies that the app reads. Field names are the server's.
 */
export type * from './account'
export type * from './config'
export type * from './content'
export type * from './entries'
export type * from './family'
export type * from './milk'
export type * from './pumps'
export type * from './responses'
export type * from './ticketLogin'
