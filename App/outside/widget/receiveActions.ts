import { type Store } from '@reduxjs/toolkit'

import { ModuleWithEmitter } from '#/platform/extensions'
import { launcherShortcuts } from '#/platform/shortcuts'
import { isSaveUnderWay } from '#/services/sync/savesUnderWay'
import { getShortcutData } from '#/shell/shortcuts'
import { AppActions, type ShortcutAction } from '#/state/app'

import { parseWidgetAction } from './parseWidgetAction'

/** Milliseconds that the shortcut which started the app leaves to the first screen. */
const startDelay = 700

/** An action that has to wait looks again after so many milliseconds. */
const pause = 300

/** Stores every shortcut and widget action, until the result is called. */
export function receiveActions({ dispatch }: Store): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined

  /**
   * A session that is being saved is about to be cleared, and a start would be cleared with it. So an
   * action waits for the save, and once more for its screen to close.
   */
  function save(action: ShortcutAction, wasSaving = false) {
    clearTimeout(timer)
    const isSaving = isSaveUnderWay()
    if (isSaving || wasSaving) timer = setTimeout(() => save(action, isSaving), pause)
    else dispatch(AppActions.saveShortcutData({ ...action }))
  }

  const offered = getShortcutData()
  /** On Android any app can pose as the launcher, and must not get a command in that way. */
  function saveShortcut({ type }: ShortcutAction) {
    const item = offered.find((each) => each.type === type)
    if (item) save(item)
  }

  launcherShortcuts.setItems(offered).catch(console.log)
  launcherShortcuts.takeInitial().then((item) => {
    if (item) timer = setTimeout(() => saveShortcut(item), startDelay)
  }, console.log)
  const endPresses = launcherShortcuts.onPress(saveShortcut)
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
