/*
 * Lets the user give a day for her return to work or one of two answers without a day. What is
 * shown comes from the form through `shownPlan`, and each answer goes back through `onChange` with
 * both the date and the status, so the two cannot contradict each other. The one thing held here
 * is the day pressed in the open calendar.
 */
import { useState } from 'react'

import { dayAfter } from '#/components/babyForm'
import { RadioGroup } from '#/components/radioGroup'
import { useNow } from '#/components/useNow'
import { t } from '#/i18n'

import { DateField } from '#/components/form/DateField'
import { Captioned } from '../form'

import { backToWork, type ProfileForm, shownPlan } from './profileRules'

interface Props {
  form: ProfileForm
  onChange: (changes: Partial<ProfileForm>) => void
}

/** A date, or one of the two reasons why there is none. */
export function BackToWork({ form, onChange }: Props) {
  const now = useNow()
  // With the date '2031-05-04T00:00' this gives '2031-05-04' and no choice, so neither radio
  // button is marked. With an empty date and the status -2 the choice is -2, the first button.
  const { date, choice } = shownPlan(form)
  /** Shown while the calendar is open; it counts only with OK. */
  const [pressedDay, setPressedDay] = useState<string>()
  return (
    <Captioned caption={t('mom_information.back_to_work_date')}>
      <DateField
        label={t('stats_list_export.select_date_text')}
        date={pressedDay ?? date}
        minDate={dayAfter(now)}
        onDayPress={setPressedDay}
        onCancel={() => setPressedDay(undefined)}
        onConfirm={(backToWorkDate) => {
          // A pressed day takes precedence over the form's date in the field. If it stayed, it
          // would still show after a radio button had emptied the date.
          setPressedDay(undefined)
          onChange({ backToWorkDate, backToWorkStatus: backToWork.dateChosen })
        }}
      />
      <RadioGroup<number>
        label={t('mom_information.back_to_work_date')}
        options={[
          {
            value: backToWork.notKnown,
            label: t('mom_information.dont_know_yet'),
            spokenLabel: t('accessibility_labels.I_dont_know'),
          },
          {
            value: backToWork.notPlanned,
            label: t('mom_information.do_not_plan_to_work'),
            spokenLabel: t('accessibility_labels.do_not_plan_to_return'),
          },
        ]}
        value={choice}
        onChange={(backToWorkStatus) => onChange({ backToWorkDate: '', backToWorkStatus })}
      />
    </Captioned>
  )
}
