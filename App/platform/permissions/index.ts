import { Alert, Linking, PermissionsAndroid, Platform } from 'react-native'
import * as ImagePicker from 'expo-image-picker'
import * as Notifications from 'expo-notifications'

import { bluetoothAuthorization } from '#/platform/bluetooth'

import { checkExactAlarms, requestExactAlarms } from './exactAlarms'
import { type Permission, type Permissions, type PermissionStatus } from './types'

export type * from './types'

const { PERMISSIONS, RESULTS } = PermissionsAndroid

/** What Android's own call asks for, several in one dialog. */
const runtimeNames = {
  fineLocation: PERMISSIONS.ACCESS_FINE_LOCATION,
  bluetoothScan: PERMISSIONS.BLUETOOTH_SCAN,
  bluetoothConnect: PERMISSIONS.BLUETOOTH_CONNECT,
  bluetoothAdvertise: PERMISSIONS.BLUETOOTH_ADVERTISE,
}

type RuntimePermission = keyof typeof runtimeNames

const isRuntime = (permission: Permission): permission is RuntimePermission =>
  permission in runtimeNames

type Answer =
  Notifications.NotificationPermissionsStatus | ImagePicker.MediaLibraryPermissionResponse

function statusOf(answer: Answer): PermissionStatus {
  if ('accessPrivileges' in answer && answer.accessPrivileges === 'limited') return 'limited'
  if ('ios' in answer && answer.ios?.status === Notifications.IosAuthorizationStatus.PROVISIONAL) {
    return 'provisional'
  }
  if (answer.status === 'denied') return answer.canAskAgain ? 'denied' : 'blocked'
  return answer.status
}

/** Each permission that has a module of its own: how to read it and how to ask for it. */
const own: Record<
  Exclude<Permission, RuntimePermission>,
  { check: () => Promise<PermissionStatus>; request: () => Promise<PermissionStatus> }
> = {
  notifications: {
    check: async () => statusOf(await Notifications.getPermissionsAsync()),
    request: async () => statusOf(await Notifications.requestPermissionsAsync()),
  },
  camera: {
    check: async () => statusOf(await ImagePicker.getCameraPermissionsAsync()),
    request: async () => statusOf(await ImagePicker.requestCameraPermissionsAsync()),
  },
  photos: {
    check: async () => statusOf(await ImagePicker.getMediaLibraryPermissionsAsync()),
    request: async () => statusOf(await ImagePicker.requestMediaLibraryPermissionsAsync()),
  },
  exactAlarms: { check: checkExactAlarms, request: requestExactAlarms },
  // The system asks by itself when Bluetooth is first used.
  bluetoothPeripheral: { check: bluetoothAuthorization, request: bluetoothAuthorization },
}

const runtimeStatus: Record<string, PermissionStatus> = {
  [RESULTS.GRANTED]: 'granted',
  [RESULTS.DENIED]: 'denied',
  [RESULTS.NEVER_ASK_AGAIN]: 'neverAskAgain',
}

export const permissions: Permissions = {
  androidVersion: () => (Platform.OS === 'android' ? Platform.Version : 0),

  check: (asked) =>
    Promise.all(
      asked.map(async (permission) => {
        if (!isRuntime(permission)) return own[permission].check()
        return (await PermissionsAndroid.check(runtimeNames[permission])) ? 'granted' : 'denied'
      }),
    ),

  async request(asked) {
    const names = asked.filter(isRuntime).map((permission) => runtimeNames[permission])
    const answers = names.length > 0 ? await PermissionsAndroid.requestMultiple(names) : undefined
    const statuses: PermissionStatus[] = []
    // One dialog after the other.
    for (const permission of asked) {
      statuses.push(
        isRuntime(permission)
          ? (runtimeStatus[answers?.[runtimeNames[permission]] ?? ''] ?? 'unavailable')
          : await own[permission].request(),
      )
    }
    return statuses
  },

  openSettings: () => Linking.openSettings(),

  offerSettings: ({ title, message, cancel, openSettings }) =>
    new Promise((resolve) => {
      const open = () => Linking.openSettings().then(resolve, () => resolve())
      Alert.alert(
        title,
        message,
        [
          { text: cancel, onPress: () => resolve() },
          { text: openSettings, onPress: open },
        ],
        { cancelable: false },
      )
    }),
}
