import { type Action } from '@reduxjs/toolkit'
import { AppState } from 'react-native'

import { replaceClock } from '#/platform/clock'
import { enterTimeZone, setPhoneTimeZone } from '#/testing/phoneTimeZone'

import { TimerActions, timerReducer, type TimerSliceState } from '.'

let time = 0
/** By how much the phone's clock is ahead. */
let error = 0
afterAll(
  replaceClock(
    () => time + error,
    () => time,
  ),
)

/** Milliseconds that pass, or a request. */
type Step = number | (() => Action)

function after(steps: Step[], begin = 1_000_000): TimerSliceState {
  time = begin
  let timer = timerReducer(undefined, { type: 'start' })
  for (const step of [...steps, TimerActions.countTime]) {
    if (typeof step === 'number') time += step
    else timer = timerReducer(timer, step())
  }
  return timer
}

type Watch = Parameters<typeof TimerActions.startStopwatch>[0]
const start = (watch: Watch) => () => TimerActions.startStopwatch(watch)
const pause = (watch: Watch) => () => TimerActions.pauseStopwatch(watch)
const edit = (watch: Watch) => () => TimerActions.pauseForEditing(watch)
const pick = (watch: Watch, seconds: number) => () =>
  TimerActions.setStopwatchDuration(watch, seconds)
const { countTime: tick, toggleBothSides: both, startContraction, stopContraction } = TimerActions

test.each<[string, Step[], Partial<TimerSliceState>]>([
  [
    'fractions are kept between stretches',
    [start('sleep'), 1600, pause('sleep'), 9000, start('sleep'), 1600],
    { sleepDuration: 3, sleepPauseOffset: 1 },
  ],
  [
    'a clock that is set back takes nothing',
    [start('left'), 10_000, tick, -3_600_000, tick, 5000],
    { bfLeftDuration: 15 },
  ],
  [
    'it counts on from a picked duration',
    [start('pumping'), 900, pick('pumping', 3600), 5000, start('pumping'), 1900],
    { pumpingDuration: 3601, pumpingPauseOffset: 3600 },
  ],
  [
    'the second side joins the first',
    [start('left'), 30_000, start('right'), 1000],
    {
      bfLeftDuration: 31,
      bfRightDuration: 1,
      bfLeftState: null,
      bfBothTimerState: 'true',
      bfBothButtonState: 'pause',
      bfEndingSide: 'right',
    },
  ],
  [
    'pausing one of the two hands over',
    [start('left'), start('right'), 2000, pause('right'), 3000],
    {
      bfLeftDuration: 5,
      bfRightDuration: 2,
      bfRightState: 'pause',
      bfBothTimerState: null,
      bfBothButtonState: null,
      bfEndingSide: 'left',
    },
  ],
  [
    'tied sides pause and resume as one',
    [both, 2000, pause('left'), 9000, start('right'), 1000],
    { bfLeftDuration: 3, bfRightDuration: 3, bfBothButtonState: 'true' },
  ],
  [
    'editing one of the tied sides leaves the other counting',
    [both, 2000, edit('left'), 1000],
    { bfLeftDuration: 2, bfRightDuration: 3, bfBothButtonState: null },
  ],
  [
    'untied after a pause, one side resumes alone and the other stays paused',
    [both, 2000, pause('left'), both, start('left'), 1000],
    { bfLeftDuration: 3, bfRightDuration: 2, bfRightState: 'pause' },
  ],
  ['a feed entered by hand ends on its side', [pick('left', 600)], { bfEndingSide: 'left' }],
  [
    'correcting a side leaves the ending side',
    [pick('left', 600), pick('right', 60), pick('left', 500)],
    { bfEndingSide: 'right' },
  ],
  ['a pause begins no session', [pause('sleep'), edit('left')], after([])],
])('%s', (_, steps, expected) => {
  expect(after(steps)).toMatchObject(expected)
})

test.each<[string, Step[], number]>([
  ['the first start', [500, start('left'), 500, pause('left'), 500, start('right')], 1_000_500],
  ['the first start after a picked duration', [pick('left', 60), 700, start('left')], 1_000_700],
  [
    'the time that the user set',
    [pick('left', 60), () => TimerActions.setSessionStart('breastfeeding', 5), start('left')],
    5,
  ],
  [
    'nothing of an earlier session',
    [start('left'), 900, () => TimerActions.clearSession('breastfeeding'), start('right')],
    1_000_900,
  ],
])('a session begins at %s', (_, steps, expected) => {
  expect(after(steps).sessions.breastfeeding?.start).toBe(expected)
})

test('the frequency of contractions goes from start to start, and the first has none', () => {
  const first = [startContraction, 45_500, stopContraction, 20_000]
  expect(after(first)).toMatchObject({
    contractionDuration: 0,
    contractionFrequencyDuration: 65,
    stoppedContraction: { start: 1_000_000, duration: 45, frequency: 0 },
  })
  const second = after([...first, 500, startContraction, 30_000, stopContraction])
  expect(second.stoppedContraction).toMatchObject({ start: 1_066_000, duration: 30, frequency: 66 })
})

describe('a feed of twenty minutes', () => {
  const half = 600_000
  setPhoneTimeZone('Europe/Zurich')

  test.each([
    ['the clocks go forward', 'Europe/Zurich', '2027-03-28T01:50:00+01:00'],
    ['the clocks go back', 'America/Los_Angeles', '2027-11-07T01:50:00-07:00'],
    ['they go back by half an hour', 'Australia/Lord_Howe', '2027-04-04T01:50:00+11:00'],
    ['a day begins at one', 'Africa/Cairo', '2027-04-29T23:50:00+02:00'],
    ['a year ends', 'Asia/Kolkata', '2026-12-31T23:50:00+05:30'],
  ])('while %s', (_what, zone, begin) => {
    enterTimeZone(zone)
    const timer = after([start('left'), half, tick, half], Date.parse(begin))
    expect(timer.bfLeftDuration).toBe(1200)
    expect(timer.sessions.breastfeeding!.start).toBe(Date.parse(begin))
  })

  test('while a plane lands', () => {
    enterTimeZone('Europe/Zurich')
    const land = () => {
      enterTimeZone('America/Los_Angeles')
      return tick()
    }
    const timer = after([start('left'), half, land, half], Date.parse('2027-01-12T05:50:00+01:00'))
    expect(timer.bfLeftDuration).toBe(1200)
    expect(timer.sessions.breastfeeding!.start).toBe(Date.parse('2027-01-11T20:50:00-08:00'))
  })

  test.each([3_600_000, -3_600_000, 365 * 86_400_000])(
    'while the clock is wrong for a moment, by %i ms',
    (wrong) => {
      const { currentState } = AppState
      AppState.currentState = 'active'
      const setClock = (by: number) => () => {
        error = by
        return tick()
      }
      const timer = after([start('left'), half, setClock(wrong), 1000, setClock(0), half - 1000])
      AppState.currentState = currentState
      expect(timer.bfLeftDuration).toBe(1200)
      expect(timer.sessions.breastfeeding!.start).toBe(1_000_000)
    },
  )

  test('that begins before the phone has learned the time', () => {
    AppState.currentState = 'active'
    error = -365 * 86_400_000
    const setClock = () => {
      error = 0
      return tick()
    }
    const timer = after([start('left'), half, setClock, half])
    expect(timer.bfLeftDuration).toBe(1200)
    expect(timer.sessions.breastfeeding!.start).toBe(1_000_000)
  })
})
