import { isIos } from '#/platform/os'
import { permissions } from '#/platform/permissions'
import { t } from '#/i18n'

/** Explains why a pump can't be reached without the permission, and leads to the system settings. */
export function openPermissionAlert(onClose: () => void): void {
  const texts = {
    title: t('bluetooth.location_permission_title'),
    message: isIos
      ? t('bluetooth.location_permission_description_ios')
      : t('bluetooth.location_permission_description'),
    cancel: t('bluetooth.cancel'),
    openSettings: t('bluetooth.open_setting'),
  }
  void permissions.offerSettings(texts).then(onClose)
}
