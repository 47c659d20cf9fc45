/** The edit screens: a field shows the entry until the user changes it, and SAVE names what she has changed. */
import { entryFields } from '#/components/measurement/measurementRules'
import {
  bottleAmountOf,
  bottleKindOf,
  editedBottle,
  editedContraction,
  editedNappy,
  nappyKindOf,
  type OwnValues,
  painLevelOf,
  wholeSeconds,
} from '#/editing/editRules'
import { type PumpingEdit, pumpingEditOf, pumpingValues } from '#/editing/pumping/pumpingRules'
import { now } from '#/platform/clock'
import { breastfeedingValues, sleepValues } from '#/services/entries/entryValues'
import { changeEntry, type EntryChanges } from '#/services/entries/changeEntry'
import { splitEvenly } from '#/services/milk/amounts'
import { keepPicture } from '#/services/sync/pictures'
import { changedValues } from '#/shell/values'
import { getEntriesById } from '#/storage/entries'
import { type Tracking } from '#/storage/records'

import { openScreen, store } from './shared'

/** The fields that the user has changed. */
export interface Entered {
  time?: string
  babyId?: string
  note?: string
  /** A new photo, or one with the id "" to take the old one off. */
  photo?: { id: string; uri?: string; base64?: string }
  /** Of a feed, in seconds. */
  left?: number
  right?: number
  /** Of pumping and sleep. */
  seconds?: number
  /** Millilitres. */
  amount?: number
  isBadSession?: boolean
  nappy?: 'pee' | 'poo' | 'both'
  kilograms?: number
  centimetres?: number
  pain?: number
  /** The pumped milk goes into this container. */
  container?: { id: string; label: NonNullable<PumpingEdit['label']> }
}

export { canStoreMilk } from '#/editing/pumping/pumpingRules'
export { isMilkGone } from '#/services/milk/entryMilk'

/** The amount of such a bottle can't be changed. */
export const isFromStock = (item: Tracking) => bottleKindOf(item) === 'storedMilk'

/** What the screen of this entry's kind saves. */
export function ownValuesOf(item: Tracking, entered: Entered): OwnValues {
  const { left, right, seconds, amount, isBadSession = item.isBadSession } = entered
  if (item.isMother) return editedContraction(entered.pain ?? painLevelOf(item))
  switch (item.trackingType) {
    case 1:
      return breastfeedingValues({
        left: left ?? wholeSeconds(item.durationLeft),
        right: right ?? wholeSeconds(item.durationRight),
        lastBreast: item.lastBreast,
        isBadSession,
      })
    case 2: {
      const opened = pumpingEditOf(item, 'ml')
      const form: PumpingEdit = {
        ...opened,
        seconds: seconds ?? opened.seconds,
        amounts: amount === undefined ? opened.amounts : splitEvenly(amount),
        isBadSession,
        label: entered.container?.label,
      }
      return pumpingValues(item, form, { containerId: entered.container?.id ?? '', now: now() })
    }
    case 3:
      return editedBottle(amount ?? bottleAmountOf(item, 'ml'), 'ml', bottleKindOf(item))
    case 4:
      return editedNappy(entered.nappy ?? nappyKindOf(item))
    case 5:
      return sleepValues(seconds ?? wholeSeconds(item.durationTotal))
    case 6:
      return entryFields('Weight', entered.kilograms ?? item.weight / 1000, 'Kg')
    default:
      return entryFields('Height', entered.centimetres ?? item.height / 10, 'cm')
  }
}

/** What the user has changed, by the fields that differ from the entry. */
export function entryChangesOf(item: Tracking, entered: Entered): EntryChanges {
  const { time = item.trackAt, babyId, note = item.remark, photo } = entered
  return {
    ...changedValues(
      { trackAt: time, remark: note.trim(), ...ownValuesOf(item, entered) },
      { trackAt: item.trackAt, remark: item.remark.trim(), ...ownValuesOf(item, {}) },
    ),
    ...(babyId && babyId !== item.babyId && { babyId }),
    ...(photo && photo.id !== item.picture && { picture: { id: photo.id } }),
  }
}

/** The entry as the screen shows it: as the phone has it now. */
export async function shownEntry(id: string): Promise<Tracking | undefined> {
  const [item] = await getEntriesById([id])
  return item
}

/** Resolves to whether it is saved. */
export async function editEntry(id: string, entered: Entered): Promise<boolean> {
  const item = await shownEntry(id)
  if (!item) return false
  const { photo } = entered
  const isKept = photo?.uri
    ? keepPicture('entry', photo.id, { uri: photo.uri }, { isUpdate: true })
    : undefined
  const { picture, ...changes } = entryChangesOf(item, entered)
  const problem = await changeEntry(
    store(),
    item,
    { ...changes, ...(picture && { picture: { ...picture, isKept } }) },
    { trackingMode: 'manual', screen: openScreen() },
  )
  return problem === undefined
}
