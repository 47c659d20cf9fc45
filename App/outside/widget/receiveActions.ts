import { type Store } from '@reduxjs/toolkit'

import { ModuleWithEmitter } from '#/platform/extensions'
import { launcherShortcuts } from '#/platform/shortcuts'
import { getShortcutData } from '#/shell/shortcuts'
import { AppActions, type ShortcutAction } from '#/state/app'

import { parseWidgetAction } from './parseWidgetAction'

/** Milliseconds that the shortcut which started the app leaves to the first screen. */
const startDelay = 700

/** Stores every shortcut and widget action, until the result is called. */
export function receiveActions({ dispatch }: Store): () => void {
  const save = (action: ShortcutAction) => dispatch(AppActions.saveShortcutData({ ...action }))
  let timer: ReturnType<typeof setTimeout> | undefined

  launcherShortcuts.setItems(getShortcutData()).catch(console.log)
  launcherShortcuts.takeInitial().then((item) => {
    if (item) timer = setTimeout(() => save(item), startDelay)
  }, console.log)
  const endPresses = launcherShortcuts.onPress(save)
  const endClicks = ModuleWithEmitter.addListener('onWidgetClick', (payload) => {
    const action = parseWidgetAction(payload)
    if (action) save(action)
  })
  ModuleWithEmitter.widgetInitialEvent()

  return () => {
    clearTimeout(timer)
    endPresses()
    endClicks()
  }
}
