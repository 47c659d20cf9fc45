import { isIos } from '#/platform/os'
import { permissions } from '#/platform/permissions'
import { t } from '#/i18n'

/** Why a pump can't be reached without the permission. */
export const permissionText = () =>
  isIos
    ? t('bluetooth.location_permission_description_ios')
    : t('bluetooth.location_permission_description')

/** Explains that, and leads to the system settings. */
export function openPermissionAlert(onClose: () => void): void {
  const texts = {
    title: t('bluetooth.location_permission_title'),
    message: permissionText(),
    cancel: t('bluetooth.cancel'),
    openSettings: t('bluetooth.open_setting'),
  }
  void permissions.offerSettings(texts).then(onClose)
}
