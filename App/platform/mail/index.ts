import { composeAsync, isAvailableAsync } from 'expo-mail-composer'

import { isIos } from '#/platform/os'
import { presentSystemView } from '#/platform/systemViews'

import { composeByLink } from './mailtoLink'
import { type MailApp } from './types'

export type * from './types'

export const mailApp: MailApp = {
  async compose(mail) {
    // iOS has its own sheet only with an account in Apple's mail app. The link reaches any other.
    if (!isIos || !(await isAvailableAsync())) return composeByLink(mail)
    const { recipient, subject, body } = mail
    await presentSystemView(() => composeAsync({ recipients: [recipient], subject, body }))
    return 'opened'
  },
}
