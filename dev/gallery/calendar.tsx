import { type ReactNode, useState } from 'react'
import { Text } from 'react-native'

import { CalendarTimerScreen, CustomCalendar, MonthCalendar } from '#/components/calendar'
import { t } from '#/i18n'
import { now } from '#/platform/clock'

import { type Group } from './types'

const minute = 60_000
const hour = 60 * minute

const entry = {
  startTime: now() - 3 * hour,
  endTime: now() - 2 * hour,
  startTimeRight: now() - 2 * hour - 20 * minute,
}

function Period() {
  const [dates, setDates] = useState(['2024-01-09', '2024-01-18'])
  const [label, setLabel] = useState<string>(t('calendar.period'))
  const [isOpen, setOpen] = useState(true)
  return (
    <>
      <Text onPress={() => setOpen(true)}>{`${label}: ${dates.join(' - ')}`}</Text>
      <CustomCalendar
        showStatsBtn
        visible={isOpen}
        selectedCustomDates={dates}
        btnSelected={label}
        maxDate={now()}
        positiveOnPress={(start, end, period) => {
          setDates([start, end ?? start])
          setLabel(period)
          setOpen(false)
        }}
        negativeOnPress={() => setOpen(false)}
      />
    </>
  )
}

/** A calendar that gives way to what it was closed with. */
const closing = (name: string, calendar: (close: (...result: unknown[]) => void) => ReactNode) => ({
  name,
  render: () => <Closing calendar={calendar} />,
})

function Closing({ calendar }: { calendar: (close: (...result: unknown[]) => void) => ReactNode }) {
  const [result, setResult] = useState<string | null>(null)
  if (result !== null) return <Text onPress={() => setResult(null)}>{result}</Text>
  return calendar((...values) => setResult(JSON.stringify(values)))
}

export const calendar: Group = {
  title: 'Calendar',
  fullScreen: true,
  states: [
    closing('A day', (close) => (
      <CustomCalendar
        notShowTime
        isImperial
        selectedDate="2024-02-14"
        maxDate="2024-02-20"
        positiveOnPress={close}
        negativeOnPress={close}
      />
    )),
    closing('A day and a time', (close) => (
      <CustomCalendar
        selectedDate={now()}
        maxDate={now()}
        positiveOnPress={close}
        negativeOnPress={close}
      />
    )),
    closing('Both sides on one day', (close) => (
      <CustomCalendar
        showStartEndTime
        dualTimer
        durationInLimit={100}
        selectedDate={now()}
        startEndDetainedValue={entry}
        maxDate={now()}
        positiveOnPress={close}
        negativeOnPress={close}
      />
    )),
    { name: 'A period', render: () => <Period /> },
    closing('Start and end', (close) => (
      <CalendarTimerScreen
        startEndDetainedValue={entry}
        positiveOnPress={close}
        negativeOnPress={close}
      />
    )),
    closing('Start and end of both sides', (close) => (
      <CalendarTimerScreen
        dualTimer
        startEndDetainedValue={entry}
        positiveOnPress={close}
        negativeOnPress={close}
      />
    )),
    {
      name: 'Within a screen',
      render: () => <MonthCalendar start={now()} minDate={now()} onDayPress={() => {}} />,
    },
  ],
}
