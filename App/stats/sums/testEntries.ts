/** Entries and periods for the tests of the statistics. */
import { type Tracking } from '#/storage/records'
import { tables, toRecord } from '#/storage/tables'

import { type Shown } from './period'

export const day = '2026-02-03'

let count = 0

/** `at` is a time on `day`, or a date and time; it is written in a zone far from any phone's here. */
export function entry(trackingType: number, at: string, given: Partial<Tracking> = {}): Tracking {
  const trackAt = `${at.includes('T') ? at : `${day}T${at}`}:00+13:00`
  return {
    ...toRecord(tables.Tracking, []),
    id: `entry ${++count}`,
    trackingType,
    trackAt,
    ...given,
  }
}

export const contraction = (at: string, given: Partial<Tracking>) =>
  entry(1, at, { isMother: true, ...given })

export const milk = (amountTotal: number, amountTotalUnit: string) => ({
  amountTotal,
  amountTotalUnit,
})

export function shown(type: Shown['type'], given: Partial<Shown> = {}): Shown {
  return { type, day, isTodaySelected: true, isImperial: false, graphType: 'stat', ...given }
}
