/** Waits until the app may use Bluetooth and the adapter is on, and asks the user for what is missing. */
import { type AdapterState } from '#/platform/bluetooth'
import { isIos } from '#/platform/os'
import { BleDManager } from '#/shell/bluetooth'
import { GlobalConstants, type PermissionState } from '#/shell/constants'
import { checkPermissions, openPermissionAlert, requestPermissions } from '#/shell/permissions'

const { PERMISSION_GRANTED, PERMISSION_DENIED } = GlobalConstants

/** Lets the system's own dialog close before the next one opens. */
const checkDelay = 500

async function askForPermission(): Promise<PermissionState | undefined> {
  const state = await checkPermissions()
  return state === PERMISSION_DENIED ? ((await requestPermissions()) ?? state) : state
}

/** `onMissing` hears whether it is the permission that is missing, or else Bluetooth itself. */
export function watchBluetooth(onReady: () => void, onMissing: (permission: boolean) => void) {
  const manager = BleDManager.getBleManagerInstance()
  let isAdapterOn = false
  let isChecking = false
  let isStopped = false
  let waiting: ReturnType<typeof setTimeout> | undefined
  let stopListening: (() => void) | undefined

  /** One at a time: the system's question itself takes the app out of the front and brings it back. */
  async function checkBothOsPermissions() {
    if (isChecking || isStopped) return
    isChecking = true
    const state = await askForPermission().catch(() => undefined)
    if (isStopped) return
    onMissing(state !== undefined && state !== PERMISSION_GRANTED)
    if (state && state !== PERMISSION_GRANTED) {
      openPermissionAlert(() => (isChecking = false))
      return
    }
    isChecking = false
    if (state && isAdapterOn) onReady()
  }

  function checkSoon() {
    clearTimeout(waiting)
    waiting = setTimeout(() => void checkBothOsPermissions(), checkDelay)
  }

  function onAdapterState(state: AdapterState, permission: PermissionState | undefined) {
    isAdapterOn = state === 'PoweredOn'
    if (isAdapterOn) checkSoon()
    if (isIos || state !== 'PoweredOff') return
    if (permission === PERMISSION_DENIED) checkSoon()
    if (permission === PERMISSION_GRANTED) {
      manager.requestEnable().catch((error: unknown) => console.log('Bluetooth stays off', error))
    }
  }

  async function begin() {
    const permission = await checkPermissions().catch(() => undefined)
    if (isStopped) return
    stopListening = manager.onStateChange((state) => onAdapterState(state, permission))
    if (isIos) await checkBothOsPermissions()
  }
  void begin()

  return {
    /** The user may have changed something in the system's settings. */
    checkAgain: () => void checkBothOsPermissions(),
    stop() {
      isStopped = true
      clearTimeout(waiting)
      stopListening?.()
    },
  }
}
