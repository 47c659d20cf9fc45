/** What can be changed of a pumping session, and what that means for its stored milk. */
import { type OpenedEntry } from '#/services/entries/changeEntry'
import { type Amounts, amountsOf, sessionValues, type VolumeUnit } from '#/services/milk/amounts'
import { type ContainerLabel, labelProblem, newContainer } from '#/services/milk/containerRules'
import { linkedContainer } from '#/services/milk/entryMilk'
import { oneDay, toDate } from '#/shell/dates'

import { longestSide } from '../duration/durationRules'
import { amountOrZero, type OwnValues, wholeSeconds } from '../editRules'

export interface PumpingEdit {
  unit: VolumeUnit
  /** Missing while the entry has no duration. */
  seconds: number | undefined
  amounts: Amounts
  lastBreast: number
  isBadSession: boolean
  /** Present while the milk is to be put into a new container. */
  label?: ContainerLabel
}

export function pumpingEditOf(item: OpenedEntry, unit: VolumeUnit): PumpingEdit {
  const amounts = {
    amountTotal: amountOrZero(item.amountTotal),
    amountLeft: amountOrZero(item.amountLeft),
    amountRight: amountOrZero(item.amountRight),
  }
  return {
    unit,
    seconds: Number.isFinite(item.durationTotal) ? wholeSeconds(item.durationTotal) : undefined,
    amounts: amountsOf({ ...item, ...amounts }, unit),
    lastBreast: item.lastBreast,
    isBadSession: item.isBadSession === true,
  }
}

/** Milk is stored once, and within a day. */
export const canStoreMilk = (item: OpenedEntry, now: number) =>
  !item.savedMilk && !item.inventory && now - toDate(item.trackAt).getTime() < oneDay

/** The container in stock whose amount the user has changed by changing the total. */
function correctedContainer(item: OpenedEntry, { amounts, unit }: PumpingEdit) {
  const container = linkedContainer(item)
  const isChanged = amounts.total !== pumpingEditOf(item, unit).amounts.total
  return isChanged && !container?.isConsumed ? container : undefined
}

/** The key of the text that says why the milk can't be stored like this. */
export function storageProblem(item: OpenedEntry, form: PumpingEdit) {
  if (form.label) return labelProblem(form.label, form.amounts.total)
  const isEmptied = form.amounts.total === 0 && correctedContainer(item, form)
  return isEmptied ? 'breastfeeding_pump.volume_error_msg' : undefined
}

/** The key of the text that says what is wrong with the duration. */
export function durationProblem(seconds: number | undefined) {
  if (seconds === undefined) return 'calendar.timer_alert'
  if (seconds >= 2 * 3600) return 'stats_breastfeeding.error_sleep_duration_min'
  const isValid = seconds > 0 && seconds <= longestSide
  return isValid ? undefined : 'stats_breastfeeding.error_sleep_duration_total_min'
}

/** A new container gets `containerId`, and keeps from `now` on. */
export function pumpingValues(
  item: OpenedEntry,
  form: PumpingEdit,
  { containerId, now }: { containerId: string; now: number },
): OwnValues {
  const { seconds = 0, amounts, unit, label } = form
  const volume = { amount: amounts.total, unit }
  const corrected = correctedContainer(item, form)
  return {
    ...sessionValues(form, seconds),
    ...((label ?? linkedContainer(item)) && { savedMilk: true }),
    containerVolume: corrected && { id: corrected.id, ...volume },
    container:
      label &&
      (() =>
        newContainer({ id: containerId, label, ...volume, trackAt: now, createdFrom: item.id })),
  }
}
