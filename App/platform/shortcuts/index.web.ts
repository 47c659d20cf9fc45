/** In the browser the panel "/dev/outside" plays the launcher. It names a shortcut by its type. */
import { onPanelMessage, showOnPanel, takeStart } from '../standIns/outsidePanel'

import { type LauncherShortcuts, type ShortcutItem } from './types'

export type * from './types'

let offered: ShortcutItem[] = []

/** A launcher may still show a shortcut that the app no longer offers. */
const itemOf = (type: string): ShortcutItem =>
  offered.find((item) => item.type === type) ?? { type, title: '', icon: '', userInfo: { url: '' } }

export const launcherShortcuts: LauncherShortcuts = {
  async setItems(items) {
    offered = items
    showOnPanel('launcher', items)
  },
  async takeInitial() {
    const type = takeStart('shortcut')
    return type === null ? null : itemOf(type)
  },
  onPress: (listener) => onPanelMessage('shortcut', (type) => listener(itemOf(type))),
}
