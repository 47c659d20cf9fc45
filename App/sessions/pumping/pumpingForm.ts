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
import { type PumpingFormData } from '#/state/home/pumpSessions'
import { type Tracking } from '#/storage/records'

export interface PumpingForm {
  unit: VolumeUnit
  amounts: Amounts
  lastBreast: number
  isBadSession: boolean
  note: string
  /** "" without a picture. */
  pictureId: string
  /** Present while the milk is to be stored. */
  label?: ContainerLabel
}

/** What the store holds between two sessions. */
export const blankFormData: PumpingFormData = { ...storedAmounts(splitEvenly(0), 'oz'), note: '' }

export function formOf(entered: PumpingFormData, unit: VolumeUnit): PumpingForm {
  const { inventory } = entered
  return {
    unit,
    amounts: amountsOf(entered, unit),
    lastBreast: pumpedSide(entered.lastBreast),
    isBadSession: entered.isBadSession ?? false,
    note: entered.note ?? '',
    pictureId: entered.pictureId ?? '',
    label: inventory && {
      containerType: inventory.containerType ?? notChosen,
      location: inventory.location ?? notChosen,
      number: inventory.number ?? '',
      tray: inventory.trayNumber ?? '',
    },
  }
}

const ifChosen = (code: number) => (code === notChosen ? undefined : code)

/** What a change of the form changes in the store. */
export function dataOf(changes: Partial<PumpingForm>, unit: VolumeUnit): PumpingFormData {
  const { amounts, note, label, unit: _, ...others } = changes
  return {
    ...others,
    ...(amounts && storedAmounts(amounts, unit)),
    ...(note !== undefined && { note: note.trim() }),
    ...('label' in changes && {
      inventory: label && {
        containerType: ifChosen(label.containerType),
        location: ifChosen(label.location),
        number: label.number,
        trayNumber: label.tray,
      },
    }),
  }
}

/** What a saved session says already, for a form that corrects it. */
export function dataOfEntry(entry: Tracking): PumpingFormData {
  const { amountTotal, amountTotalUnit, amountLeft, amountLeftUnit, ...others } = entry
  const { amountRight, amountRightUnit, lastBreast, isBadSession, babyId, remark, picture } = others
  return {
    ...{ amountTotal, amountTotalUnit, amountLeft, amountLeftUnit, amountRight, amountRightUnit },
    ...{ lastBreast, isBadSession, babyId, note: remark, pictureId: picture },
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
