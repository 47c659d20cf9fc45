/** What the phone shows between the press on the app's icon and the first drawing. */
import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen'

export const launchScreen = {
  /** To be called while the entry is loading, or the phone takes it away by itself. */
  keep(): void {
    void preventAutoHideAsync().catch(() => undefined)
  },
  hide(): void {
    void hideAsync().catch(() => undefined)
  },
}
