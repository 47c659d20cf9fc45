/*
 * These entries show the time field and the tracking header with a time that can really be
 * changed. `Field` and `Header` each own one moment, pass it down and replace it when the
 * component reports a change, so the component always shows the result of its last edit. The
 * states only choose the variant through props.
 */
import { type ComponentProps, useState } from 'react'
import { NavigationContainer } from '@react-navigation/native'

import { TimeEntryField, wallTimeOf } from '#/components/timeEntry'
import { shownTime, withHalf, withTime } from '#/components/timeEntry/wallTime'
import { HeaderTrackings } from '#/components/trackingHeader'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { type Moment } from '#/shell/dates'

import { type Group } from './types'

interface Props {
  title: string
  is12Hour?: boolean
  showDateBar?: boolean
  validationMessage?: string
}

/**
 * The stored wall time is the single source: hour, minute and half of the day are derived from it
 * on each render. An edit goes the other way through `withTime` or `withHalf`, which build a new
 * time from the stored one. `withTime` also receives `is12Hour`, because an entered hour such as 3
 * is ambiguous on a 12-hour clock.
 */
function Field({ is12Hour = false, ...props }: Props) {
  // The function form reads the clock once, on mount; later renders keep the edited time.
  const [time, setTime] = useState(() => wallTimeOf(now()))
  const { hour, min, half } = shownTime(time, is12Hour)
  return (
    <TimeEntryField
      {...props}
      is12Hour={is12Hour}
      hour={hour}
      min={min}
      initialAmPm={half}
      dateSelected={time}
      onConfirmButton={(newHour, newMin) => setTime(withTime(time, newHour, newMin, is12Hour))}
      onSwitchValueChange={(newHalf) => setTime(withHalf(time, newHalf))}
    />
  )
}

/**
 * The title and the back handler are left out because `Header` supplies them, so a state can't
 * override them by accident.
 */
type HeaderProps = Omit<ComponentProps<typeof HeaderTrackings>, 'title' | 'onBackPress'>

function Header(props: HeaderProps) {
  // The prop only sets the starting moment. `??` falls back to the clock for null or undefined
  // alone, so a moment of 0 would be kept. Below, the state is passed after the spread props and
  // so wins over the original prop.
  const [time, setTime] = useState<Moment>(props.timeCalendarDate ?? now())
  return (
    <NavigationContainer>
      <HeaderTrackings
        title={t('tracking.breastfeed')}
        onBackPress={() => {}}
        {...props}
        timeCalendarDate={time}
        updateTimeCalendarUIPress={setTime}
      />
    </NavigationContainer>
  )
}

const time = t('calendar.time')
const startTime = t('calendar.start_time')
const validationMessage = t('calendar.timer_alert')

export const timeEntry: Group = {
  title: 'Time entry and tracking header',
  states: [
    { name: '24-hour clock', render: () => <Field title={time} /> },
    { name: '12-hour clock', render: () => <Field title={time} is12Hour /> },
    { name: 'With its date', render: () => <Field title={startTime} showDateBar /> },
    {
      name: 'With its date on a 12-hour clock, ahead of now',
      render: () => (
        <Field title={startTime} is12Hour showDateBar validationMessage={validationMessage} />
      ),
    },
    {
      name: 'Header of a new entry',
      render: () => (
        <Header hideCalendarIcon textStartTime lastTrackingData={t('breastfeeding_pump.left')} />
      ),
    },
    {
      name: 'Header of a new entry, ahead of now',
      // The sum is worked out anew whenever this state renders, but `Header` uses only the first
      // one, so the shown time doesn't creep forward.
      render: () => <Header hideCalendarIcon timeCalendarDate={now() + 3_600_000} />,
    },
    { name: 'Header of a saved entry', render: () => <Header isEditable /> },
    { name: 'Header, reduced', render: () => <Header hideCalendarNBaby /> },
  ],
}
