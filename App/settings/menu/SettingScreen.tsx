import { useAppearance } from '#/components/appearance'
import { isCramped } from '#/components/fontScale'
import { HeaderTitle } from '#/components/headers'
import { MenuRow } from '#/components/MenuRow'
import { Screen } from '#/components/screen'
import { currentLocale, t } from '#/i18n'
import { MenuDrawing } from '#/Images/menu'
import { languageName } from '#/settings/language/languageRules'
import { useAppNavigation } from '#/shell/navigation'

/** In the order of the text table's rows. */
const rows = [
  { kind: 'language', route: 'Languages' },
  { kind: 'notifications', route: 'Notifications' },
  { kind: 'measurements', route: 'Measurements' },
] as const

/** The menu of the general settings. */
export function SettingScreen() {
  const { navigate, goBack } = useAppNavigation()
  const { isDark } = useAppearance()
  const texts = t('settings_screen')
  return (
    <Screen
      name="settings_screen"
      header={<HeaderTitle title={t('more.settings_title')} onBackPress={goBack} />}
      scrollProps={{ showsVerticalScrollIndicator: false }}
    >
      {rows.map(({ kind, route }, position) => (
        <MenuRow
          key={kind}
          title={texts[position]?.title ?? ''}
          subtitle={kind === 'language' ? languageName(currentLocale()) : texts[position]?.content}
          drawing={<MenuDrawing kind={kind} size={isCramped() ? 40 : 70} isDark={isDark} />}
          onPress={() => navigate(route)}
        />
      ))}
    </Screen>
  )
}
