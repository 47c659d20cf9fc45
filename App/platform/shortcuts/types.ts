export interface ShortcutItem {
  type: string
  title: string
  /** The name of a picture in the native project. */
  icon: string
  userInfo: { url: string }
}

/** The shortcuts that the app's icon offers on the home screen. */
export interface LauncherShortcuts {
  setItems(items: ShortcutItem[]): Promise<void>
  /** The shortcut that started the app, for the first who asks; otherwise null. */
  takeInitial(): Promise<ShortcutItem | null>
  /** Presses while the app runs. Returns the way to stop listening. */
  onPress(listener: (item: ShortcutItem) => void): () => void
}
