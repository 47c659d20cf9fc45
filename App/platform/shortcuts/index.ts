import { Platform } from 'react-native'
import { type Action, addListener, initial, setItems } from 'expo-quick-actions'

import { nativeModule } from '../extensions/nativeModule'

import { type LauncherShortcuts, type ShortcutItem } from './types'

export type * from './types'

const itemOf = ({ id, title, icon, params }: Action): ShortcutItem => ({
  type: id,
  title,
  icon: icon ?? '',
  userInfo: { url: String(params?.url ?? '') },
})

/** On iOS the library misses it, since the app starts by scenes. */
async function startingAction(): Promise<Action | undefined> {
  if (Platform.OS !== 'ios') return initial
  const id = await nativeModule.takeStartingShortcut()
  return id ? { id, title: '' } : undefined
}

let isInitialTaken = false

export const launcherShortcuts: LauncherShortcuts = {
  setItems: (items) =>
    setItems(
      items.map(({ type, title, icon, userInfo }) => ({ id: type, title, icon, params: userInfo })),
    ),
  async takeInitial() {
    if (isInitialTaken) return null
    isInitialTaken = true
    const action = await startingAction()
    return action ? itemOf(action) : null
  },
  onPress(listener) {
    const subscription = addListener((action) => listener(itemOf(action)))
    return () => subscription.remove()
  },
}
