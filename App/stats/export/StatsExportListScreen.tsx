/*
 * Collects the choices for a report, sends them to the server and tells the user how that went.
 * Members, range and types are held as state here and edited by the row components, which get a
 * value and a callback. On pressing the button, `send` turns the choices into one request through
 * `exportRequest`. Its outcome opens one of two dialogs: success leads back to the previous
 * screen, while failure leaves the choices in place for another try.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { useBabyRecord, useEntryBaby } from '#/components/babyChoice'
import { Button } from '#/components/button'
import { dayOf } from '#/components/calendar'
import { Dialog } from '#/components/dialog'
import { Screen } from '#/components/screen'
import { useNow } from '#/components/useNow'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { useRequest } from '#/services/requests'
import { dayAsWritten } from '#/shell/dates'
import { locale } from '#/shell/locale'
import { useAppNavigation } from '#/shell/navigation'
import { HomeActions } from '#/state/home'

import { type ChosenRange, daysOfRange } from '../chosenRange'
import { HeaderStats } from '../header/HeaderStats'
import { ChoiceHeading } from '../members/CheckRow'
import { idsOf, type MemberChoice } from '../members/memberChoice'
import { MemberRows } from '../members/MemberRows'
import { useMembers } from '../members/useMembers'

import { exportRequest } from './exportRequest'
import { RangeRows } from './RangeRows'
import { exportTypes, TypeRows } from './TypeRows'

/**
 * Asks the server to e-mail a report of a baby's entries: of the one that was selected as the screen
 * opened, though the user's tablet may select another one meanwhile.
 */
export function StatsExportListScreen() {
  const { goBack } = useAppNavigation()
  const { babyId } = useEntryBaby()
  // The record may be missing; the fallbacks then leave `memberId` undefined and `birthday` empty.
  const { memberId, birthday = '' } = useBabyRecord(babyId) ?? {}
  const life = { from: dayAsWritten(birthday), to: dayOf(useNow()) }
  // Undefined until the members are known. Until then the rows stay hidden and the button is
  // disabled, so no report can leave without its member ids.
  const family = useMembers({ memberId })
  const [types, setTypes] = useState(exportTypes)
  // "all" is kept as a word and not as a list of ids; `exportRequest` replaces it with the ids
  // known at the time of sending.
  const [members, setMembers] = useState<MemberChoice>('all')
  // Undefined stands for the whole life, which is how the form opens.
  const [range, setRange] = useState<ChosenRange>()

  const report = useRequest(HomeActions.exportTrackingApi)
  // Undefined while there is nothing to tell, which keeps both dialogs closed.
  const [result, setResult] = useState<'succeeded' | 'failed'>()

  async function send() {
    if (!babyId) return
    // The type rows can all be unticked, so an empty choice is caught here and nothing is sent.
    if (types.length === 0) {
      systemAlert.show({ message: t('stats_list_export.plz_select_data') })
      return
    }
    const allIds = idsOf(family ?? [])
    // The same fallback as in `RangeRows`, so the report covers the days that the form shows.
    const days = daysOfRange(range, life.to) ?? life
    const { kind } = await report.send(
      exportRequest({ babyId, days, types, members, allIds, language: locale() }),
    )
    // Whatever isn't a success counts as failed, so each answer opens exactly one dialog.
    setResult(kind === 'success' ? 'succeeded' : 'failed')
  }

  // The choice of members appears only with at least two of them. While a report is pending the
  // button is disabled, so a second press can't order it twice.
  return (
    <Screen
      name="stats_export_screen"
      header={
        <HeaderStats statsExport title={t('stats_list_export.header_title')} onBackPress={goBack} />
      }
      footer={
        <Button
          title={t('stats_list_export.export_button_title')}
          disabled={!family || report.pending}
          onPress={() => void send()}
          style={styles.button}
        />
      }
      isBusy={report.pending}
      contentStyle={styles.content}
    >
      {family && (
        <>
          {family.length > 1 && (
            <>
              <ChoiceHeading>{t('caregivers.created_by')}</ChoiceHeading>
              <MemberRows members={family} choice={members} onChange={setMembers} />
            </>
          )}
          <ChoiceHeading>{t('stats_list_export.date_range_text')}</ChoiceHeading>
          <RangeRows life={life} range={range} onChange={setRange} />
          <ChoiceHeading>{t('stats_list_export.item_header_title')}</ChoiceHeading>
          <TypeRows types={types} onChange={setTypes} />
        </>
      )}
      <Dialog
        visible={result === 'succeeded'}
        title={t('stats_list_export.export_succeeded')}
        message={t('stats_list_export.export_success_message')}
        positive={t('bluetooth.ok')}
        positiveOnPress={() => {
          // The result is cleared before leaving, so the dialog is closed when the screen goes
          // back.
          setResult(undefined)
          goBack()
        }}
      />
      <Dialog
        visible={result === 'failed'}
        title={t('stats_list_export.export_failed')}
        message={t('stats_list_export.export_fail_message')}
        positive={t('generic.close')}
        positiveOnPress={() => setResult(undefined)}
      />
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: 20, paddingBottom: 12 },
  button: {
    minHeight: 51,
    marginHorizontal: 20,
    marginTop: 10,
    marginBottom: 20,
    borderRadius: 10,
  },
})
