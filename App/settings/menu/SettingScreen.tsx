/*
 * Shows the general settings as a menu in which each row leads to a screen of its own. Titles and
 * texts come from a translated table that is matched to the rows by position alone, so a row added
 * or moved here needs the same change in the table. Where the current choice is known, it takes
 * the place of the table's text.
 */
import { useAppearance } from '#/components/appearance'
import { isCramped } from '#/components/fontScale'
import { HeaderTitle } from '#/components/headers'
import { MenuRow } from '#/components/MenuRow'
import { Screen } from '#/components/screen'
import { useImperialUnits } from '#/components/useImperialUnits'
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
  // If the table is shorter than `rows`, the surplus rows get an empty title and no subtitle
  // instead of failing.
  const texts = t('settings_screen')
  // An undefined entry in `chosen` is what makes a row fall back to the table.
  const isImperial = useImperialUnits()
  /** These rows say what is chosen now. The table's own text of the units fits only imperial ones. */
  const chosen: Partial<Record<(typeof rows)[number]['kind'], string>> = {
    language: languageName(currentLocale()),
    measurements: isImperial ? undefined : t('measurements.metric_title'),
  }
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
          subtitle={chosen[kind] ?? texts[position]?.content}
          drawing={<MenuDrawing kind={kind} size={isCramped() ? 40 : 70} isDark={isDark} />}
          onPress={() => navigate(route)}
        />
      ))}
    </Screen>
  )
}
