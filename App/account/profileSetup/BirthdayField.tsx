/*
 * Edits the birthday straight in the form while the calendar is open, so there is no draft to take
 * over on OK. Opening, tapping and cancelling each call onChange, and OK only closes the calendar
 * and tells the parent.
 */
import { useState } from 'react'

import { PickerField } from '#/components/form/PickerField'
import { isPhoneInUs, phoneLocale, usLocale } from '#/account/phoneSettings'
import { birthdayLimits, dayAfter } from '#/components/babyForm'
import { CustomCalendar } from '#/components/calendar'
import { dayOf } from '#/components/calendar/days'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { formatDate } from '#/shell/dates'

import { withBirthday } from './setupRules'
import { type MotherFormProps } from './useMotherForm'

/** The birth or due date. Every day that is tapped counts at once, and CANCEL leaves none. */
export function BirthdayField(props: MotherFormProps & { onConfirm: () => void }) {
  const { form, onChange, onConfirm } = props
  // Worked out once, when the field mounts, so the limits don't shift between renders.
  const [limits] = useState(() => birthdayLimits(now()))
  const [isOpen, setOpen] = useState(false)
  // It is never set back, but the error also needs an empty birthday and so goes away with the
  // next date.
  const [wasCancelled, setCancelled] = useState(false)
  return (
    <>
      <PickerField
        label={t('profileSetup.babyDob')}
        value={formatDate(form.birthday, phoneLocale() === usLocale ? 'MM/DD/YYYY' : 'DD/MM/YYYY')}
        icon="calendar"
        errorMessage={wasCancelled && !form.birthday ? t('profileSetup.baby_dob_error') : undefined}
        onPress={() => {
          // An empty birthday becomes the day after today at once, so OK without a tap still
          // leaves a date. An existing one is kept.
          onChange({ birthday: form.birthday || dayAfter(now()) })
          setOpen(true)
        }}
      />
      <CustomCalendar
        visible={isOpen}
        notShowTime
        {...limits}
        isImperial={isPhoneInUs()}
        selectedDate={form.birthday}
        onDateChange={(date) => onChange(withBirthday(date, dayOf(now())))}
        positive={t('login.ok')}
        positiveOnPress={() => {
          setOpen(false)
          onConfirm()
        }}
        negative={t('login.cancel')}
        negativeOnPress={() => {
          // The date from before the calendar opened isn't restored.
          onChange({ birthday: '' })
          setCancelled(true)
          setOpen(false)
        }}
      />
    </>
  )
}
