import { t } from '#/i18n'

/** The shortcuts that the app's icon offers on the home screen, in the language spoken now. */
export function getShortcutData() {
  const userInfo = { url: 'app://orders' }
  return [
    {
      type: 'breastfeeding',
      title: t('tracking.breastfeed'),
      icon: 'ic_breastfeeding_last_session',
      userInfo,
    },
    { type: 'pumping', title: t('tracking.pumping'), icon: 'ic_pumping_last_session', userInfo },
    {
      type: 'bottle',
      title: t('breastfeeding_pump.bottle'),
      icon: 'ic_bottle_last_session',
      userInfo,
    },
    { type: 'diaper', title: t('nappy_tracking.nappy'), icon: 'ic_diaper_last_session', userInfo },
  ]
}
