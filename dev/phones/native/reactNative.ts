/** React Native's own modules, but for network and animation. */
import { readFileSync } from 'node:fs'

import { version } from 'react-native/package.json'

import { accepts, type Callback, constants, coreModule, type Play, sendsEvents } from './played'
import { windowSize } from './Views'

/** As a release build has them. */
function featureFlags() {
  // Relative to the working directory, so the process has to run from the folder that holds
  // `node_modules`.
  const folder = 'node_modules/react-native/ReactCommon/react/featureflags'
  // The order matters: where both files name a flag, `Object.fromEntries` keeps the later value,
  // so the stable overrides win over the defaults.
  const sources = ['Defaults', 'OverridesOSSStable']
    .map((name) => readFileSync(`${folder}/ReactNativeFeatureFlags${name}.h`, 'utf8'))
    .join()
  // Finds each getter that returns one plain value. From `bool someFlag() override { return true;
  // }` it takes `someFlag` and `true`.
  const flags = [...sources.matchAll(/(\w+)\(\) override\s*\{\s*return ([^;]+);/g)]
  // The value is parsed only when the flag is asked for, so one that isn't valid JSON throws at
  // that call and not while the modules are installed.
  return Object.fromEntries(flags.map(([, name, value = '']) => [name, () => JSON.parse(value)]))
}

interface Exception {
  message: string
  stack: { methodName: string; file: string; lineNumber: number; column: number }[]
}

function describe({ message, stack }: Exception): string {
  const lines = stack.map(
    (at) => `    at ${at.methodName} (${at.file}:${at.lineNumber}:${at.column})`,
  )
  return [message, ...lines].join('\n')
}

/**
 * Taken from the installed package, so that the native side reports the same version as the
 * JavaScript side. "1.2.3" becomes 1, 2 and 3.
 */
const [major, minor, patch] = version.split('.').map(Number)
const release = { isTesting: false, reactNativeVersion: { major, minor, patch } }
/**
 * Used for both the window and the screen, so the app sees a window that fills the whole screen.
 */
const screen = { ...windowSize, scale: 3, fontScale: 1 }

const onBoth: Play = ({ os, bridge, clock, disk, fault }) => [
  coreModule('NativeReactNativeFeatureFlagsCxx', featureFlags()),
  coreModule('NativeMicrotasksCxx', { queueMicrotask: (run: Callback) => queueMicrotask(run) }),
  coreModule('NativeIdleCallbacksCxx', {
    // Runs on the phone's clock, 1 after the request, and not when the engine is really idle. The
    // callback is told that 50 are left however long it takes. What `clock.after` returns goes
    // back to the app, which hands it to `cancelIdleCallback`.
    requestIdleCallback: (run: Callback) =>
      clock.after(1, () => run({ didTimeout: false, timeRemaining: () => 50 })),
    cancelIdleCallback: (id: number) => clock.cancel(id),
  }),
  coreModule('ExceptionsManager', {
    // Every exception that is reported here fails the journey, whether or not the app goes on
    // after it.
    reportException: (exception: Exception) => fault(describe(exception)),
  }),
  coreModule('SourceCode', {
    ...constants({
      scriptURL: os === 'ios' ? 'file:///app/main.jsbundle' : 'assets://index.android.bundle',
    }),
  }),
  coreModule(
    'DeviceInfo',
    constants({ Dimensions: { window: screen, screen }, isEdgeToEdge: true }),
  ),
  coreModule('I18nManager', {
    ...constants({ isRTL: disk.isMirrored, doLeftAndRightSwapInRTL: true }),
    ...accepts('allowRTL'),
    // Kept on the disk, which outlives the app. `isRTL` above was read when the modules were
    // installed, so the new direction shows only after the next installation.
    forceRTL: (isForced: boolean) => void (disk.isMirrored = isForced),
  }),
  coreModule('AppState', {
    ...constants({ initialAppState: 'active' }),
    ...sendsEvents,
    getCurrentAppState: (done: Callback) => bridge.callBack(done, { app_state: 'active' }),
  }),
  coreModule('Appearance', { ...sendsEvents, getColorScheme: () => 'light' }),
  coreModule('StatusBarManager', {
    ...constants({ HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 }),
    ...sendsEvents,
    ...accepts('setStyle', 'setHidden'),
    ...(os === 'ios'
      ? accepts('setNetworkActivityIndicatorVisible')
      : accepts('setColor', 'setTranslucent')),
  }),
  coreModule('ImageLoader'),
]

const onAndroid: Play = ({ bridge }) => {
  // Lives as long as this installation of the modules. After the next one the app has to ask for
  // its permissions again.
  const allowed = new Set<string>()
  const isOff = (done: Callback) => bridge.callBack(done, false)
  return [
    coreModule('PlatformConstants', constants({ ...release, Version: 35, uiMode: 'normal' })),
    coreModule('AccessibilityInfo', {
      isReduceMotionEnabled: isOff,
      isTouchExplorationEnabled: isOff,
      ...accepts('announceForAccessibility'),
    }),
    coreModule('DeviceEventManager'),
    coreModule('DialogManagerAndroid'),
    coreModule('SoundManager', accepts('playTouchSound')),
    coreModule('HeadlessJsTaskSupport'),
    coreModule('IntentAndroid', { getInitialURL: async () => null, canOpenURL: async () => true }),
    coreModule('PermissionsAndroid', {
      // False until the name has been asked for with `requestMultiplePermissions`.
      checkPermission: async (name: string) => allowed.has(name),
      async requestMultiplePermissions(names: string[]) {
        // Remembered before the answer is given, so a later check agrees with it. Each name is
        // answered with `granted`, and an empty list with an empty object.
        for (const name of names) allowed.add(name)
        return Object.fromEntries(names.map((name) => [name, 'granted']))
      },
    }),
  ]
}

const onIos: Play = ({ bridge }) => {
  const isOff = (done: Callback) => bridge.callBack(done, false)
  return [
    coreModule(
      'PlatformConstants',
      constants({ ...release, osVersion: '18.0', systemName: 'iOS', interfaceIdiom: 'phone' }),
    ),
    coreModule('AccessibilityManager', {
      getCurrentReduceMotionState: isOff,
      getCurrentVoiceOverState: isOff,
      ...accepts('announceForAccessibility'),
    }),
    coreModule('KeyboardObserver', sendsEvents),
    coreModule('ModalManager', sendsEvents),
    coreModule('LinkingManager', {
      ...sendsEvents,
      // A link that opened the app is told by `ExpoLinking` instead, from `links.latest`.
      getInitialURL: async () => null,
      canOpenURL: async () => true,
    }),
  ]
}

/**
 * The lowest level at which a logged text fails the journey by itself.
 */
const warningLevel = 2

/**
 * Sets the globals as a side effect before it returns the modules, so they are there as soon as
 * the play has been called.
 */
export const reactNative: Play = (device) => {
  Object.assign(device.globals, {
    RN$Bridgeless: true,
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
    RN$registerCallableModule() {},
    // Level 2 or more is a fault whatever the text says. Below that only the names of the two
    // errors count: "TypeError: x" at level 1 is a fault, "loaded" is not.
    nativeLoggingHook(text: string, level: number) {
      // Where the app expects a failure it only logs it, and would hide a mistake in the code too.
      if (level >= warningLevel || /TypeError|ReferenceError/.test(text)) device.fault(text)
    },
  })
  // The shared modules come first, then those of the one system that the device runs.
  return [...onBoth(device), ...(device.os === 'ios' ? onIos : onAndroid)(device)]
}
