import { type Action, addListener, setItems } from 'expo-quick-actions'

import { nativeModule } from '../extensions/nativeModule'

import { type LauncherShortcuts, type ShortcutItem } from './types'

export type * from './types'

const itemOf = ({ id, title, icon, params }: Action): ShortcutItem => ({
  type: id,
  title,
  icon: icon ?? '',
  userInfo: { url: String(params?.url ?? '') },
})

export const launcherShortcuts: LauncherShortcuts = {
  setItems: (items) =>
    setItems(
      items.map(({ type, title, icon, userInfo }) => ({ id: type, title, icon, params: userInfo })),
    ),
  // The library misses it: on iOS in an app that starts by scenes, on Android in a process that ran before.
  async takeInitial() {
    const id = await nativeModule.takeStartingShortcut()
    return id ? itemOf({ id, title: '' }) : null
  },
  onPress(listener) {
    const subscription = addListener((action) => {
      // Android keeps it as what the app was started with, and a restart would find it there.
      void nativeModule.takeStartingShortcut()
      listener(itemOf(action))
    })
    return () => subscription.remove()
  },
}
