/** May the app use the camera and see the phone's photos? */
import { t } from '#/i18n'
import { permissions, type PermissionStatus } from '#/platform/permissions'

const kinds = { camera: 'camera', media: 'photos' } as const

export type MediaKind = keyof typeof kinds

const allows = ([status]: readonly PermissionStatus[]) =>
  status === 'granted' || status === 'limited'

/** True when the permission was given before. */
export async function checkPermission(kind: MediaKind): Promise<boolean> {
  try {
    return allows(await permissions.check([kinds[kind]]))
  } catch (error) {
    console.warn(`The permission "${kind}" could not be read`, error)
    return false
  }
}

/** Asks the user. True when the answer is no. */
export async function requestPermission(kind: MediaKind): Promise<boolean> {
  try {
    return !allows(await permissions.request([kinds[kind]]))
  } catch (error) {
    console.warn(`The permission "${kind}" could not be asked for`, error)
    return false
  }
}

/** Explains what a refusal costs, and leads to the app's page in the system settings. */
export function showPermissionDeniedAlert(title: string, message: string): void {
  const texts = { cancel: t('generic.cancel'), openSettings: t('generic.setting') }
  void permissions.offerSettings({ title, message, ...texts })
}
