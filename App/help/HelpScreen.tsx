/*
 * Shows the help menu with the rows that the user's market offers. The market comes from the
 * remote configuration and the content locale, offersHelp filters the listed rows by it, and Menu
 * runs the action stored under the kind of the pressed row.
 */
import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { contentLocale } from '#/services/profile'
import { GlobalConstants } from '#/shell/constants'
import { openAddress } from '#/shell/links'
import { marketData } from '#/shell/locale'
import { useAppNavigation } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'

import { offersHelp } from './helpRules'
import { Menu } from './Menu'
import { writeToSupport } from './writeToSupport'

/** The ways to get help that the user's market offers. */
export function HelpScreen() {
  const { navigate } = useAppNavigation()
  const markets = useAppSelector(({ remoteConfig }) => remoteConfig.markets)
  const market = marketData(markets, useAppSelector(contentLocale)) ?? {
    market: GlobalConstants.INT_MARKET,
  }

  function openCustomerService() {
    if (market.contactMarket === undefined) ToastMessage(t('generic.error_message'))
    else openAddress(market.contactMarket)
  }

  return (
    <Menu
      name="help_screen"
      title={t('help.header_title')}
      label={t('accessibility_labels.list_item')}
      rows={t('HelpList').helpListData.filter((row) => offersHelp(market, row.selectedImage))}
      actions={{
        [GlobalConstants.HELP_TYPE_PROBLEM_SOLVER]: () => navigate('ProblemSolver'),
        [GlobalConstants.HELP_TYPE_APP_TECHNICAL_SUPPORT]: () => void writeToSupport(),
        [GlobalConstants.HELP_TYPE_CUSTOMER_SERVICE]: openCustomerService,
        // Needs no check of its own, because offersHelp drops this row when the address is
        // undefined.
        [GlobalConstants.HELP_TYPE_LACTATION_CONSULTANT]: () =>
          openAddress(market.contactLactationConsultant),
      }}
    />
  )
}
