/** What a container of stored milk may be and how long it keeps, for every way of storing milk. */
import { Constants } from '#/shell/constants'
import { type Moment, timestampOf, toDate } from '#/shell/dates/moments'
import { ContainerType, Location } from '#/shell/entryCodes'
import { westernDigits } from '#/shell/text'
import { type MilkInventoryUpload } from '#/state/serverRecords'

const TrackingMethod = { pumping: 1, quickAdd: 2 } as const

/** The type or place of a form in which none is chosen. */
export const notChosen = -1

/** What the user says about a new container. Number and tray are as `readLabelField` gave them. */
export interface ContainerLabel {
  containerType: number
  location: number
  number: string
  tray: string
}

export const emptyLabel: ContainerLabel = {
  containerType: notChosen,
  location: notChosen,
  number: '',
  tray: '',
}

export interface Volume {
  amount: number
  /** "ml" or "oz". */
  unit: string
}

const fieldProblems = {
  number: {
    noDigits: 'breastfeeding_pump.container_special_character_error',
    tooHigh: 'virtual_freezer.number_limit_msg',
  },
  tray: {
    noDigits: 'breastfeeding_pump.tray_special_character_error',
    tooHigh: 'virtual_freezer.tray_limit_msg',
  },
} as const

/** What a field holds after the user has typed. With a `problem`, the key of a text, it is empty. */
export function readLabelField(field: 'number' | 'tray', typed: string) {
  const text = westernDigits(typed)
  const { noDigits, tooHigh } = fieldProblems[field]
  if (!/^\d*$/.test(text)) return { text: '', problem: noDigits }
  if (Number(text) > Number(Constants.VIRTUAL_MILK_STORAGE_LIMIT)) {
    return { text: '', problem: tooHigh }
  }
  return { text, problem: undefined }
}

const isOneOf = (codes: Record<string, number>, code: number) => Object.values(codes).includes(code)

/** The key of the text for the first thing that is missing. The volume is checked if it is given. */
export function labelProblem(label: ContainerLabel, amount?: number) {
  if (!isOneOf(ContainerType, label.containerType)) return 'breastfeeding_pump.container_type_error'
  if (!isOneOf(Location, label.location)) return 'breastfeeding_pump.location_type_error'
  if (label.number === '') return 'breastfeeding_pump.number_error'
  if (label.tray === '') return 'breastfeeding_pump.tray_error'
  if (!(Number(label.number) > 0)) return 'breastfeeding_pump.number_zero_error'
  if (!(Number(label.tray) > 0)) return 'breastfeeding_pump.tray_zero_error'
  if (amount !== undefined && !(amount > 0)) return 'breastfeeding_pump.volume_error_msg'
  return undefined
}

const daysFresh = 3
const daysThawed = 1
const monthsFrozen = 6

/** Days and months are those of the calendar, so the time of day holds over a clock change. */
function expiry(location: number, from: Moment, daysInFridge: number): string {
  const date = toDate(from)
  const day = date.getDate()
  if (location === Location.fridge) date.setDate(day + daysInFridge)
  else {
    date.setMonth(date.getMonth() + monthsFrozen)
    // A month without that day ends earlier.
    if (date.getDate() !== day) date.setDate(0)
  }
  return timestampOf(date)
}

interface NewMilk extends Volume {
  id: string
  label: ContainerLabel
  /** Shown as the time of creation. */
  trackAt: Moment
  /** The expiry is counted from here; from `trackAt` if left out. */
  freshAt?: Moment
  /** The id of the pumping entry that filled it. */
  createdFrom?: string
}

export function newContainer(milk: NewMilk): MilkInventoryUpload {
  const { id, label, amount, unit, trackAt, freshAt = trackAt, createdFrom = '' } = milk
  return {
    id,
    trackingMethod: createdFrom ? TrackingMethod.pumping : TrackingMethod.quickAdd,
    trackAt: timestampOf(trackAt),
    location: label.location,
    tray: Number(label.tray),
    containerType: label.containerType,
    number: Number(label.number),
    amount,
    unit,
    createdFrom,
    isConsumed: false,
    consumedBy: '',
    consumedAt: '',
    isExpired: false,
    expireAt: expiry(label.location, freshAt, daysFresh),
    movedAt: '',
  }
}

type Dated = Pick<MilkInventoryUpload, 'expireAt'>

/** Milk without a readable expiry is neither expired nor usable. */
export const isExpired = ({ expireAt }: Dated, now: number) => toDate(expireAt).getTime() < now

/** It can be fed or moved. */
export const isUsable = ({ expireAt }: Dated, now: number) => toDate(expireAt).getTime() > now

type Placed = Pick<MilkInventoryUpload, 'location' | 'movedAt'>

export const otherLocation = ({ location }: Placed) =>
  location === Location.fridge ? Location.freezer : Location.fridge

/** Thawed milk is never frozen again. */
export const isThawed = ({ location, movedAt }: Placed) =>
  location === Location.fridge && movedAt !== ''

/** What changes when a container goes to the other place. */
export function afterMove(container: Placed, now: number) {
  const location = otherLocation(container)
  return { location, expireAt: expiry(location, now, daysThawed), movedAt: timestampOf(now) }
}

/** A feed uses up the whole container, however much was taken. For the server it is then deleted. */
export function afterUse(
  container: MilkInventoryUpload,
  taken: Volume,
  feed: { id: string; trackAt: string },
) {
  return {
    ...container,
    ...taken,
    isConsumed: true,
    consumedBy: feed.id,
    consumedAt: feed.trackAt,
    isExpired: false,
    isDeleted: true,
  }
}
