/** What a mother enters about herself and her baby, and what the server is sent of it. */
import { type Day, dayOf } from '#/components/calendar/days'
import { type PickedPicture } from '#/platform/photoPicker'
import { allNotifications } from '#/services/sync/uploads'
import { Constants, GlobalConstants } from '#/shell/constants'
import { countryCode } from '#/shell/locale'
import {
  type BabyUpload,
  type CaregiverFamilyReply,
  type ProfileUpdate,
} from '#/state/serverRecords'
import { type AddBaby } from '#/storage/records'

export interface MotherForm {
  /** The locale of her country, as "de_CH". Missing until she has chosen one. */
  locale: string | undefined
  name: string
  /** The birth or due date; empty without one. */
  birthday: Day
  /** The baby's name, photo and gender are asked for. */
  isBorn: boolean
  babyName: string
  /** 1 boy, 2 girl, 0 not chosen. */
  gender: number
  photo?: PickedPicture
  isOptedInForEmail: boolean
  isOptedInForTesting: boolean
}

/** A day after today is a due date. */
export function withBirthday(date: string | null | undefined, today: Day) {
  const birthday = dayOf(date)
  return { birthday, isBorn: birthday !== '' && birthday <= today }
}

/** A baby may be listed without its owner. It is her own unless she has joined another family. */
export function withOwners(
  babies: readonly AddBaby[],
  family: CaregiverFamilyReply,
  ownId: string | null | undefined,
): AddBaby[] {
  const onlyOwner = family.caregiverOwners?.length ? undefined : ownId
  const namedOwner = (babyId: string) => family.babies?.find(({ id }) => id === babyId)?.memberId
  return babies.map((baby) => ({
    ...baby,
    memberId: baby.memberId || namedOwner(baby.babyId) || onlyOwner,
  }))
}

/** The list also holds the babies that she only looks after. */
export function ownBabyAmong(babies: readonly AddBaby[], memberId: string | null | undefined) {
  return babies.find((baby) => baby.memberId === memberId && !baby.isDeleted)
}

export function withOwnBaby(form: MotherForm, baby: AddBaby, today: Day): MotherForm {
  const date = baby.birthday ? withBirthday(baby.birthday, today) : { isBorn: false }
  return { ...form, ...date, babyName: baby.name ?? '', gender: baby.gender ?? 0 }
}

export function isComplete(form: MotherForm): form is MotherForm & { locale: string } {
  const isBabyComplete = !form.isBorn || (form.babyName.trim() !== '' && form.gender !== 0)
  return form.locale !== undefined && form.name !== '' && form.birthday !== '' && isBabyComplete
}

type PhoneValues = Pick<ProfileUpdate['mother'], 'timezone' | 'units' | 'osType'>

export function toNewProfile(
  { name, locale, isOptedInForEmail, isOptedInForTesting }: MotherForm & { locale: string },
  phone: PhoneValues,
): ProfileUpdate {
  return {
    client: { notifications: allNotifications },
    mother: {
      ...phone,
      name,
      country: countryCode(locale),
      locale: locale.slice(0, 2),
      backToWorkStatus: -2,
      analyticsOptout: true,
      isOptedInForEmail,
      isOptedInForTesting,
    },
  }
}

/** A baby that the server has already keeps its id, and whatever the form doesn't ask for. */
export function toFirstBaby(
  form: MotherForm,
  known: Partial<AddBaby> & Pick<AddBaby, 'babyId'>,
  isInUs: boolean,
): BabyUpload {
  const { UNIT_LB, UNIT_GRAM, UNIT_INCH, UNIT_MM } = GlobalConstants
  return {
    babyId: known.babyId,
    name: form.isBorn ? form.babyName.trim() : known.name || Constants.BABY_NAME,
    birthday: form.birthday,
    gender: form.gender || (known.gender ?? 0),
    birthWeight: known.birthWeight ?? { unit: isInUs ? UNIT_LB : UNIT_GRAM, quantity: 0 },
    birthHeight: known.birthHeight ?? { unit: isInUs ? UNIT_INCH : UNIT_MM, quantity: 0 },
    ...(known.memberId && { memberId: known.memberId }),
  }
}
