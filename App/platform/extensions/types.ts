import { type AndroidWidgetData, type IosWidgetData } from './records'

export type * from './records'

/** What each event carries. It comes from outside the app, so its listener parses it. */
export interface ExtensionEvents {
  /** A tap on a widget or the lock screen's stopwatch: JSON text on Android, a record on iOS. */
  onWidgetClick: unknown
  /** Android: the path of a file that was shared to the app. It waits for a listener. */
  onShareClick: string
  /** A command of the voice assistant, as JSON text. It waits some seconds for a listener. */
  onSessionConnect: string
}

export type ExtensionEvent = keyof ExtensionEvents

/** Stands between the app and its widgets, the voice assistant and files that are shared to it. */
export interface Extensions {
  /** Delivers the widget action that came while nobody listened, if any, and only once. */
  widgetInitialEvent(): void
  /** Android. The newest record of each kind is kept. */
  saveWidgetData(data: AndroidWidgetData): void
  /** iOS. The newest record of each kind is kept. */
  receiveWidgetData(data: IosWidgetData): void
  /** Returns the way to stop listening. */
  addListener<Event extends ExtensionEvent>(
    event: Event,
    listener: (payload: ExtensionEvents[Event]) => void,
  ): () => void
}
