import { onPanelMessage, takeStart } from '../standIns/outsidePanel'

import { type IncomingLinks } from './types'

export type { IncomingLinks }

export const incomingLinks: IncomingLinks = {
  takeStartLink: async () => takeStart('link'),
  onLink: (listener) => onPanelMessage('link', listener),
}
