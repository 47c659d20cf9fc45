import { type LauncherShortcuts, type ShortcutItem } from './types'

export type * from './types'

/** What the launcher offers, and the shortcut with which a test starts the app. */
export const launcher: { items: ShortcutItem[]; initial: ShortcutItem | null } = {
  items: [],
  initial: null,
}

const listeners = new Set<(item: ShortcutItem) => void>()

export function pressShortcut(item: ShortcutItem): void {
  listeners.forEach((listener) => listener(item))
}

export const launcherShortcuts: LauncherShortcuts = {
  async setItems(items) {
    launcher.items = items
  },
  async takeInitial() {
    const { initial } = launcher
    launcher.initial = null
    return initial
  },
  onPress(listener) {
    listeners.add(listener)
    return () => void listeners.delete(listener)
  },
}
