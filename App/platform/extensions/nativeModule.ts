import { requireNativeModule } from 'expo'

import { type ExtensionEvent, type ExtensionEvents } from './types'

interface NativeModule {
  widgetInitialEvent(): void
  /** Each takes its record as JSON text. */
  saveWidgetData(json: string): void
  receiveWidgetData(json: string): void
  addListener<Event extends ExtensionEvent>(
    event: Event,
    listener: (body: { payload: ExtensionEvents[Event] }) => void,
  ): { remove(): void }
}

/** The app's own native module, in `modules/module-with-emitter`. */
export const nativeModule = requireNativeModule<NativeModule>('ModuleWithEmitter')
