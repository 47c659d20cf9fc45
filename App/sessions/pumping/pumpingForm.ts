/** What the user enters beside the time of a session, and how the store and the entry hold it. */
import { type EntryValues } from '#/services/entries/saveEntry'
import {
  type ContainerLabel,
  ContainerType,
  Location,
  newContainer,
  notChosen,
  readLabelField,
} from '#/services/milk'
import {
  type Amounts,
  amountsOf,
  volumeIn,
  sessionValues,
  splitEvenly,
  storedAmounts,
  type VolumeUnit,
} from '#/services/milk/amounts'
import { oneDay } from '#/shell/dates'
import { pumpedSide } from '#/shell/entryCodes'
import { type SpokenMilk } from '#/shell/navigation'
import { type PumpingFormData } from '#/state/home/pumpLink'
import { type ImageFile } from '#/state/serverRecords'

export interface PumpingForm {
  unit: VolumeUnit
  amounts: Amounts
  lastBreast: number
  isBadSession: boolean
  note: string
  /** The copy that waits for its upload: the picked file is gone once the screen has closed. */
  picture?: { id: string; file: ImageFile }
  /** Present while the milk is to be stored. */
  label?: ContainerLabel
}

/** What the store holds between two sessions. */
export const blankFormData: PumpingFormData = { ...storedAmounts(splitEvenly(0), 'oz'), note: '' }

export function formOf(stored: PumpingFormData | null, unit: VolumeUnit): PumpingForm {
  const data = stored ?? {}
  const { pictureId, trackingImg, inventory } = data
  const uri = trackingImg?.uri
  return {
    unit,
    amounts: amountsOf(data, unit),
    lastBreast: pumpedSide(data.lastBreast),
    isBadSession: data.isBadSession ?? false,
    note: data.note ?? '',
    picture: pictureId && uri ? { id: pictureId, file: { ...trackingImg, uri } } : undefined,
    label: inventory && {
      containerType: inventory.containerType ?? notChosen,
      location: inventory.location ?? notChosen,
      number: inventory.number ?? '',
      tray: inventory.trayNumber ?? '',
    },
  }
}

const ifChosen = (code: number) => (code === notChosen ? undefined : code)

export function dataOf({ label, picture, ...form }: PumpingForm): PumpingFormData {
  return {
    ...storedAmounts(form.amounts, form.unit),
    lastBreast: form.lastBreast,
    isBadSession: form.isBadSession,
    note: form.note.trim(),
    pictureId: picture?.id,
    trackingImg: picture?.file ?? {},
    inventory: label && {
      containerType: ifChosen(label.containerType),
      location: ifChosen(label.location),
      number: label.number,
      trayNumber: label.tray,
    },
  }
}

/** What the voice assistant heard, as a change of the form. */
export function spokenChange(milk: SpokenMilk, unit: VolumeUnit): Partial<PumpingForm> {
  const total = volumeIn(unit, Number(milk.milkQuantity), milk.milkUnit)
  const label: ContainerLabel = {
    containerType: milk.container === 'Bag' ? ContainerType.bag : ContainerType.bottle,
    location: milk.fridge === 'Fridge' ? Location.fridge : Location.freezer,
    number: readLabelField('number', String(milk.bottleNumber ?? '')).text,
    tray: readLabelField('tray', String(milk.trayNumber ?? '')).text,
  }
  return {
    ...(total > 0 && { amounts: splitEvenly(total) }),
    ...(milk.isSaveMilk === 'Yes' && { label }),
  }
}

export function entryOf(form: PumpingForm, seconds: number) {
  return {
    ...sessionValues(form, seconds),
    remark: form.note.trim(),
    savedMilk: form.label !== undefined,
  }
}

const twoDays = 2 * oneDay

/** The container that the entry fills, if any. Its milk is as old as the session. */
export function containerOf(
  { label, amounts, unit }: PumpingForm,
  { containerId, openedAt, now }: { containerId: string; openedAt: number; now: number },
): EntryValues['container'] {
  if (!label) return undefined
  return (entry) =>
    newContainer({
      id: containerId,
      label,
      amount: amounts.total,
      unit,
      trackAt: now - openedAt >= twoDays ? openedAt : now,
      freshAt: entry.trackAt,
      createdFrom: entry.id,
    })
}
