import { type Action, addListener, initial, setItems } from 'expo-quick-actions'

import { type LauncherShortcuts, type ShortcutItem } from './types'

export type * from './types'

const itemOf = ({ id, title, icon, params }: Action): ShortcutItem => ({
  type: id,
  title,
  icon: icon ?? '',
  userInfo: { url: String(params?.url ?? '') },
})

let isInitialTaken = false

export const launcherShortcuts: LauncherShortcuts = {
  setItems: (items) =>
    setItems(
      items.map(({ type, title, icon, userInfo }) => ({ id: type, title, icon, params: userInfo })),
    ),
  async takeInitial() {
    const action = isInitialTaken ? undefined : initial
    isInitialTaken = true
    return action ? itemOf(action) : null
  },
  onPress(listener) {
    const subscription = addListener((action) => listener(itemOf(action)))
    return () => subscription.remove()
  },
}
