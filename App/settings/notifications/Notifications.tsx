/*
 * Builds the screen from a translated table: each section holds groups of switches, rows of
 * subscriptions, or both. The switches take their props from `useSwitches` by the `Key` of their
 * row. The subscriptions of all sections share one `useOptIns`, which also takes over going back,
 * so that changes can be dealt with before the screen closes. A loading view stands in for the
 * sections until `useSwitches` has read everything.
 */
import { StyleSheet, View } from 'react-native'

import { OptInDialogs } from '#/account'
import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { HeaderTitle } from '#/components/headers'
import { Screen, StateView, useLeave } from '#/components/screen'
import { SwitchRow } from '#/components/selectors'
import { t } from '#/i18n'
import { Subscriptions } from '#/settings/subscriptions/Subscriptions'
import { useOptIns } from '#/settings/subscriptions/useOptIns'

import { Section } from './Section'
import { useSwitches } from './useSwitches'

interface Row {
  /**
   * Has to match a name that `useSwitches` knows, or the row isn't drawn.
   */
  Key: string
  item: string
}

interface Group {
  Key: string
  title: string
  /**
   * Screen readers say this in place of the title.
   */
  label: string
  /**
   * The presence of this field tells a group from a row, so an empty list still makes a group.
   */
  list: Row[]
}

/** The subscriptions are rows by themselves; all other rows stand in groups. */
const isGroup = (member: Group | Row): member is Group => 'list' in member
const isRow = (member: Group | Row): member is Row => !isGroup(member)

/** Which notifications and pop-ups the app may show, and what the maker may send. */
export function Notifications() {
  const { line } = useAppearance()
  const leave = useLeave()
  const switchOf = useSwitches()
  const optIns = useOptIns(leave)

  const showRow = ({ Key, item }: Row) => {
    const props = switchOf?.(Key)
    return props && <SwitchRow key={Key} label={item} {...props} />
  }
  // The position counts groups only, since the rows are filtered out first. The first group
  // therefore never gets a line above it, wherever it stands in the table.
  const showGroup = ({ Key, title, label, list }: Group, position: number) => (
    <View key={Key} style={position > 0 && [styles.laterGroup, { borderColor: line }]}>
      {title !== '' && (
        <AppText
          aria-label={label}
          role="heading"
          font="regular_14"
          color="secondaryText"
          style={styles.title}
        >
          {title}
        </AppText>
      )}
      {list.map(showRow)}
    </View>
  )

  // The header's arrow always goes through `optIns.onBack`. The screen's own way back is replaced
  // only while something is changed.
  return (
    <Screen
      name="notifications_screen"
      header={<HeaderTitle title={t('notifications.header_title')} onBackPress={optIns.onBack} />}
      onBack={optIns.isChanged ? optIns.onBack : undefined}
      isBusy={optIns.saving.isBusy}
      background="page"
      scrollProps={{ showsVerticalScrollIndicator: false }}
      contentStyle={styles.content}
    >
      {switchOf ? (
        t('NotificationsData').NotificationsData.map((section) => {
          // The annotation brings members of different shapes under one type, so that the two
          // guards can split them. Groups are drawn before the subscriptions, whatever their order
          // in the table.
          const members: (Group | Row)[] = section.notifications_list
          const rows = members.filter(isRow)
          return (
            <Section
              key={section.notifications_heading}
              heading={section.notifications_heading}
              description={section.notification_description}
            >
              {members.filter(isGroup).map(showGroup)}
              {rows.length > 0 && <Subscriptions rows={rows} optIns={optIns} />}
            </Section>
          )
        })
      ) : (
        <StateView state="loading" />
      )}
      <OptInDialogs saving={optIns.saving} onLeave={leave} />
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { gap: 24, padding: 16, paddingBottom: 32 },
  laterGroup: { marginTop: 4, borderTopWidth: StyleSheet.hairlineWidth },
  title: { marginTop: 10 },
})
