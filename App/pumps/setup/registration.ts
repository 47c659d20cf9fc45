/** How the registration of a pump ends, with Bluetooth or without. */
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { type AppNavigation, type Routes } from '#/shell/navigation'

export function sayRegistrationFailed(): void {
  systemAlert.show({
    title: t('bluetooth.pump_add_failure_title'),
    message: t('bluetooth.somethingWentWrong'),
  })
}

/** Closes the steps of the set-up first: a search that came back to the front would drop the new pump. */
export function showNewPump(navigation: AppNavigation, pump: Routes['BlePumpDetailScreen']): void {
  navigation.popToTop()
  navigation.navigate('BlePumpDetailScreen', { ...pump, newPairing: true })
}
