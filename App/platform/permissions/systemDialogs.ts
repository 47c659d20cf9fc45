/** The browser's stand-ins for the system's question about permissions and for the app's page in the settings. */
import { isIos } from '#/platform/os'

import { element } from '../standIns/pageElement'
import { button, paragraph, showDialog } from '../standIns/systemDialog'
import { storeAnswer, storedStatus } from './storedAnswers'
import { type Permission, type SettingsOffer } from './types'

const purposes: Record<Permission, string> = {
  notifications: 'send you notifications',
  camera: 'take pictures',
  photos: 'see your photos',
  fineLocation: 'see where you are',
  bluetoothScan: 'find nearby devices',
  bluetoothConnect: 'connect to nearby devices',
  bluetoothAdvertise: 'be found by nearby devices',
  exactAlarms: 'set alarms and reminders',
  bluetoothPeripheral: 'use Bluetooth',
}

/**
 * One answer covers the whole list: `storedPermissions` stores the same boolean for each
 * permission it passed in.
 */
export function askInDialog(permissions: readonly Permission[]): Promise<boolean> {
  return new Promise((resolve) => {
    const answer = (allowed: boolean) => () => {
      // With the browser's own permission, notifications also come up while the page is hidden.
      if (allowed && permissions.includes('notifications')) {
        // Asked within the click, since browsers may ignore the request without a user gesture.
        // Not awaited: the app's own answer stands whatever the browser's turns out to be.
        void window.Notification?.requestPermission()
      }
      resolve(allowed)
      dialog.close()
    }
    const wishes = permissions.map((permission) => purposes[permission]).join(', ')
    const dialog = showDialog(
      `Allow ${document.title} to ${wishes}?`,
      button('Allow', answer(true)),
      button("Don't allow", answer(false)),
    )
  })
}

/**
 * Fixed when the module loads, as `isIos` is.
 */
const listed: readonly Permission[] = [
  'notifications',
  'camera',
  'photos',
  ...(isIos
    ? (['bluetoothPeripheral'] as const)
    : ([
        'fineLocation',
        'bluetoothScan',
        'bluetoothConnect',
        'bluetoothAdvertise',
        'exactAlarms',
      ] as const)),
]

export function showSettings(): void {
  const rows = listed.map((permission) => {
    const box = element('input', { width: '22px', height: '22px', flexShrink: '0' })
    box.type = 'checkbox'
    // Only a full grant ticks the box; "limited" and "provisional" appear unticked.
    box.checked = storedStatus(permission) === 'granted'
    // Each change is stored at once. Unticking a granted permission gives "denied" on Android,
    // which a request may ask about again, but "blocked" on iOS, which a request skips.
    box.addEventListener('change', () => storeAnswer(permission, box.checked))
    const row = { display: 'flex', gap: '12px', alignItems: 'center', minHeight: '40px' }
    return element('label', row, box, `May ${purposes[permission]}`)
  })
  const dialog = showDialog(
    `Settings of ${document.title}`,
    ...rows,
    button('Back to the app', () => dialog.close()),
  )
  // Hangs on the dialog's close event rather than on the button, so that closing it another way
  // also ends the pretended background.
  dialog.addEventListener('close', () => setVisibility(null))
  setVisibility('hidden')
}

export function offerSettingsInDialog(texts: SettingsOffer): Promise<void> {
  return new Promise((resolve) => {
    const close = () => {
      dialog.close()
      resolve()
    }
    const dialog = showDialog(
      texts.title,
      paragraph(texts.message),
      button(texts.cancel, close),
      button(texts.openSettings, () => {
        // The settings open before the promise resolves, as `offerSettings` promises; it does not
        // wait for the user to leave them.
        showSettings()
        close()
      }),
    )
  })
}

/** While the settings are open the app is in the background, as on a phone. */
function setVisibility(state: 'hidden' | null): void {
  // An own property hides the getter that the document inherits, and deleting it brings the
  // browser's real value back. Without `configurable` the deletion would fail and the page would
  // stay "hidden".
  if (state)
    Object.defineProperty(document, 'visibilityState', { configurable: true, value: state })
  else Reflect.deleteProperty(document, 'visibilityState')
  // Redefining the property fires nothing by itself, so listeners have to be told.
  document.dispatchEvent(new Event('visibilitychange'))
}
