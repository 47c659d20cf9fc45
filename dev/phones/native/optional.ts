import { type OperatingSystem } from '#/platform/os/types'

const onBoth = [
  // Of libraries and tools that the app doesn't have.
  ...['EXDevLauncher', 'ExpoAppMetrics', 'ExpoGo', 'ExpoObserve', 'ExpoUpdates', 'RNEdgeToEdge'],
  // Older names, which a library tries first.
  ...['NativeModulesProxy', 'NativeUnimoduleProxy'],
  ...['PlatformLocalStorage', 'RNC_AsyncSQLiteDBStorage'],
  // Without it React Native measures time by the engine's clock.
  'NativePerformanceCxx',
  'FrameRateLogger',
]

/** Modules that are looked for and done without. Asking for any other that is missing is a fault. */
export const optionalModules: Record<OperatingSystem, string[]> = {
  android: [
    ...onBoth,
    'AccessibilityManager',
    'KeyboardObserver',
    'LinkingManager',
    'ModalManager',
  ],
  ios: [
    ...onBoth,
    ...[
      'AccessibilityInfo',
      'DialogManagerAndroid',
      'IntentAndroid',
      'PermissionsAndroid',
      'SoundManager',
    ],
    'ExactAlarms',
  ],
}
