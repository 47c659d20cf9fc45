import { requireNativeModule } from 'expo'

import { type ExtensionEvent, type ExtensionEvents } from './types'

interface NativeModule {
  widgetInitialEvent(): Promise<void>
  /** Each takes its record as JSON text. */
  saveWidgetData(json: string): void
  receiveWidgetData(json: string): void
  /** The link by which a widget sends an action of this type. No other app can make one. */
  actionLink(type: string): string
  /** Android: a `LockScreenFace` as JSON text. */
  showStopwatches(json: string): Promise<void>
  /** The type of the launcher shortcut that started the app, given out once. */
  takeStartingShortcut(): Promise<string | null>
  addListener<Event extends ExtensionEvent>(
    event: Event,
    listener: (body: { payload: ExtensionEvents[Event] }) => void,
  ): { remove(): void }
}

/** The app's own native module, in `modules/module-with-emitter`. */
export const nativeModule = requireNativeModule<NativeModule>('ModuleWithEmitter')
