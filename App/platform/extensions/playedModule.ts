/*
 * Delivers events to the registered listeners and passes saved records to the callback. With
 * nobody listening, a widget click or a shared file is held back: the click until
 * `widgetInitialEvent`, the files until a listener is added.
 */
import {
  type AndroidWidgetData,
  type ExtensionEvent,
  type ExtensionEvents,
  type Extensions,
  type IosWidgetData,
} from './types'

type Listeners = { [Event in ExtensionEvent]: Set<(payload: ExtensionEvents[Event]) => void> }

/** The native module's behaviour, for its twins. `emit` plays an extension. */
export function playedModule(onRecord: (record: AndroidWidgetData | IosWidgetData) => void) {
  const listeners: Listeners = {
    onWidgetClick: new Set(),
    onShareClick: new Set(),
    onSessionConnect: new Set(),
  }
  let pendingActions: unknown[] = []
  const pendingFiles: string[] = []

  function emit<Event extends ExtensionEvent>(event: Event, payload: ExtensionEvents[Event]) {
    if (listeners[event].size > 0) listeners[event].forEach((listener) => listener(payload))
    else if (event === 'onWidgetClick') pendingActions = [payload]
    else if (event === 'onShareClick') pendingFiles.push(String(payload))
  }

  const module: Extensions = {
    widgetInitialEvent: () =>
      pendingActions.splice(0).forEach((action) => emit('onWidgetClick', action)),
    saveWidgetData: onRecord,
    receiveWidgetData: onRecord,
    addListener(event, listener) {
      listeners[event].add(listener)
      // Runs for a listener of any event. The list is emptied first, so without a share listener
      // `emit` puts each path back, in order, and the loop still ends.
      pendingFiles.splice(0).forEach((path) => emit('onShareClick', path))
      return () => void listeners[event].delete(listener)
    },
  }
  return { module, emit }
}
