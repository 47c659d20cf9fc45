/** What the baby forms show and save, and who may delete a baby. */
import { dayOf } from '#/components/calendar/days'
import { Constants, GlobalConstants } from '#/shell/constants'
import { dayAsWritten } from '#/shell/dates'
import { cmToMm, heightConversionHandler, kgToGram, weightConversionHandler } from '#/shell/units'
import { type BabyUpload } from '#/state/serverRecords'
import { type UserRole } from '#/state/user/roles'
import { type AddBaby } from '#/storage/records'

const { UNIT_LB, UNIT_GRAM, UNIT_INCH, UNIT_MM } = GlobalConstants

export interface BabyForm {
  name: string
  /** "YYYY-MM-DD", "" until it is chosen. */
  birthday: string
  /** 1 boy, 2 girl, 0 not chosen. */
  gender: number
  /** In pounds and inches, or in kilograms and centimetres; 0 until they are entered. */
  weight: number
  height: number
}

export const emptyForm: BabyForm = { name: '', birthday: '', gender: 0, weight: 0, height: 0 }

export function formOf(baby: AddBaby, isImperial: boolean): BabyForm {
  const { birthWeight: weight, birthHeight: height } = baby
  const { convertedWeight } = weightConversionHandler(
    isImperial,
    weight?.unit ?? '',
    weight?.quantity ?? 0,
  )
  const { convertedHeight } = heightConversionHandler(
    isImperial,
    height?.unit ?? '',
    height?.quantity ?? 0,
  )
  return {
    name: baby.name ?? '',
    birthday: dayAsWritten(baby.birthday),
    gender: baby.gender ?? 0,
    weight: Number(convertedWeight),
    height: Number(convertedHeight),
  }
}

export function toUpload(babyId: string, form: BabyForm, isImperial: boolean): BabyUpload {
  const { name, birthday, gender, weight, height } = form
  const measures = isImperial
    ? {
        birthWeight: { unit: UNIT_LB, quantity: weight },
        birthHeight: { unit: UNIT_INCH, quantity: height },
      }
    : {
        birthWeight: { unit: UNIT_GRAM, quantity: kgToGram(weight) },
        birthHeight: { unit: UNIT_MM, quantity: cmToMm(height) },
      }
  return { babyId, name, birthday, gender, ...measures }
}

export const hasName = ({ name }: BabyForm) => name.trim() !== ''

export const isExpected = ({ birthday }: BabyForm, now: number) => birthday > dayOf(now)

export function canAdd(form: BabyForm, now: number): boolean {
  if (!form.birthday) return false
  return isExpected(form, now) || (hasName(form) && form.weight > 0 && form.height > 0)
}

/** An expected baby has no weight and length, whatever was entered before its date was chosen. */
export function asNewBaby(form: BabyForm, now: number): BabyForm {
  const named = { ...form, name: form.name.trim() || Constants.BABY_NAME }
  return isExpected(form, now) ? { ...named, weight: 0, height: 0 } : named
}

/** The latest birthday first; twins keep their order. */
export function youngestFirst(babies: readonly AddBaby[]): AddBaby[] {
  return [...babies].sort((one, other) => other.birthday.localeCompare(one.birthday))
}

/** A mother never deletes her last baby. A caregiver who deletes one leaves its family. */
export function isDeleteBabyOption(
  role: UserRole | '',
  isOwn: boolean,
  ownBabies: number,
): boolean {
  switch (role) {
    case GlobalConstants.CAREGIVER:
      return !isOwn
    case GlobalConstants.MOTHER:
      return ownBabies > 1
    case GlobalConstants.MOTHER_AND_CAREGIVER:
      return !isOwn || ownBabies > 1
    default:
      return false
  }
}
