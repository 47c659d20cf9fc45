import { useState } from 'react'
import { StyleSheet } from 'react-native'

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
import { useAppSelector } from '#/state/hooks'

import { HeaderStats } from '../header/HeaderStats'
import { ChoiceHeading } from '../members/CheckRow'
import { idsOf, type MemberChoice } from '../members/memberChoice'
import { MemberRows } from '../members/MemberRows'
import { useMembers } from '../members/useMembers'

import { exportRequest } from './exportRequest'
import { type ExportRange, RangeRows } from './RangeRows'
import { exportTypes, TypeRows } from './TypeRows'

/** The choices that belong to one baby, and start afresh with another. */
interface BabyChoices {
  babyId: string | undefined
  members: MemberChoice
  range?: ExportRange
}

/** Asks the server to e-mail a report of the selected baby's entries. */
export function StatsExportListScreen() {
  const { goBack } = useAppNavigation()
  const baby = useAppSelector(({ home }) => home.selected_baby)
  const { babyId, birthday = '' } = baby
  const life = { from: dayAsWritten(birthday), to: dayOf(useNow()) }
  const family = useMembers(baby)
  const [types, setTypes] = useState(exportTypes)
  const [choices, setChoices] = useState<BabyChoices>({ babyId, members: 'all' })
  if (choices.babyId !== babyId) setChoices({ babyId, members: 'all' })
  const { members, range } = choices

  const report = useRequest(HomeActions.exportTrackingApi)
  const [result, setResult] = useState<'succeeded' | 'failed'>()

  async function send() {
    if (!babyId) return
    if (types.length === 0) {
      systemAlert.show({ message: t('stats_list_export.plz_select_data') })
      return
    }
    const allIds = idsOf(family ?? [])
    const days = range ?? life
    const { kind } = await report.send(
      exportRequest({ babyId, days, types, members, allIds, language: locale() }),
    )
    setResult(kind === 'success' ? 'succeeded' : 'failed')
  }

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
              <MemberRows
                members={family}
                choice={members}
                onChange={(chosen) => setChoices({ ...choices, members: chosen })}
              />
            </>
          )}
          <ChoiceHeading>{t('stats_list_export.date_range_text')}</ChoiceHeading>
          <RangeRows
            life={life}
            range={range}
            onChange={(chosen) => setChoices({ ...choices, range: chosen })}
          />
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
