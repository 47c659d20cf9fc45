import { links } from '#/platform/links'

import { type MailApp } from './types'

/** Leaves the choice of the mail app to the system. */
export const composeByLink: MailApp['compose'] = async ({ recipient, subject, body }) => {
  // The scheme wants both characters for a line break.
  const text = encodeURIComponent(body.replace(/\r?\n/g, '\r\n'))
  const address = `mailto:${recipient}?subject=${encodeURIComponent(subject)}&body=${text}`
  if (!(await links.canOpen(address))) return 'noMailApp'
  await links.open(address)
  return 'opened'
}
