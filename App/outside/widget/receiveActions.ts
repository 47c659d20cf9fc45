import { type Store } from '@reduxjs/toolkit'

import { ModuleWithEmitter } from '#/platform/extensions'
import { launcherShortcuts } from '#/platform/shortcuts'
import { isSaveUnderWay } from '#/services/sync/saveAndSend'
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
  let nextLook: ReturnType<typeof setTimeout> | undefined
  const waiting: ShortcutAction[] = []

  /**
   * A session that is being saved is about to be cleared, and a start would be cleared with it. So
   * actions wait for the save, and once more for its screen to close. They go on one at a time.
   */
  function storeNext(wasSaving = false) {
    const isSaving = isSaveUnderWay()
    const action = isSaving || wasSaving ? undefined : waiting.shift()
    if (waiting.length > 0) nextLook = setTimeout(() => storeNext(isSaving), pause)
    if (action) dispatch(AppActions.saveShortcutData({ ...action }))
  }

  function save(action: ShortcutAction) {
    // Whoever sees nothing happen taps again, and a second pause would undo the first.
    if (waiting.at(-1)?.type === action.type) return
    waiting.push(action)
    if (waiting.length === 1) storeNext()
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
    clearTimeout(nextLook)
    endPresses()
    endClicks()
  }
}
