import { composeByLink } from './mailtoLink'
import { type MailApp } from './types'

export type * from './types'

export const mailApp: MailApp = { compose: composeByLink }
