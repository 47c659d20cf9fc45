/*
 * Lists the checklists of one content set as menu rows, each leading to its detail screen. The set
 * is picked by language and country, and the user's records are laid over it to tell how many
 * items are left. A row passes its whole checklist along as a route parameter.
 */
import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { isCramped } from '#/components/fontScale'
import { CommonHeader } from '#/components/headers'
import { MenuRow } from '#/components/MenuRow'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { ChecklistDrawing } from '#/Images/checklists'
import { countryCode, languageCode, locale } from '#/shell/locale'
import { useAppNavigation } from '#/shell/navigation'

import { countOnOverview } from './checklistRules'
import { contentSet, setNameFor } from './sets/contentSets'
import { useChecklistRecords } from './useChecklistRecords'

/** The checklists for the app's language and the phone's country. */
export function ChecklistScreen() {
  const navigation = useAppNavigation()
  const { accent, isDark } = useAppearance()
  // The records may not be there yet. The rows show all the same, without a count.
  const { value: records } = useChecklistRecords()
  // If the app has no language code, the first two letters of the locale stand in, as "en" from
  // "en-GB".
  const set = contentSet(setNameFor(languageCode() || locale().slice(0, 2), countryCode()))

  return (
    <Screen
      name="checklist_screen"
      header={
        <CommonHeader
          title={t('checklist.checklist_title')}
          backPress={() => navigation.goBack()}
        />
      }
      contentStyle={styles.content}
    >
      {set.checkListItems.map((item) => {
        // Zero means untouched, finished or not yet known, and the row then has no subtitle. With
        // one of three items ticked it is 2.
        const count = records ? countOnOverview(item, records) : 0
        return (
          <MenuRow
            key={item.uuid}
            title={item.title}
            subtitle={count > 0 ? t('checklist.items_left', { count }) : undefined}
            drawing={
              <ChecklistDrawing topic={item.image} size={isCramped() ? 40 : 60} isDark={isDark} />
            }
            arrowColor={accent}
            onPress={() => navigation.navigate('ChecklistDetailScreen', { item })}
          />
        )
      })}
    </Screen>
  )
}

const styles = StyleSheet.create({ content: { paddingVertical: 12, gap: 8 } })
