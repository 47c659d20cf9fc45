/** Text messages, post and product tests: what is asked for them, and what the server is sent. */
import { phoneNumberInUsFormat } from '#/shell/text'
import {
  type AddressCheckRequest,
  type CheckedAddress,
  type OptInRequest,
} from '#/state/serverRecords'

export interface PostalAddress {
  firstName: string
  lastName: string
  street: string
  apartment: string
  city: string
  /** Two letters. */
  state: string
  zip: string
}

export interface OptInForm {
  /** Blank for no text messages. */
  phone: string
  /** Nothing until the question is answered. */
  isOptedInForMail?: boolean
  isOptedInForTesting?: boolean
  address: PostalAddress
}

export const emptyOptIn: OptInForm = {
  phone: '',
  address: { firstName: '', lastName: '', street: '', apartment: '', city: '', state: '', zip: '' },
}

export const isBlank = (text: string) => text.trim() === ''

/** Ten digits, with or without the country's 1 in front. No area code begins with a 1. */
const isPhoneNumber = (text: string) => /^(1\d{10}|[^1]\d{9})$/.test(text.replace(/\D/g, ''))

export const isWrongPhone = (text: string) => !isBlank(text) && !isPhoneNumber(text)

/** A whole number takes its usual form; anything else stays as it was typed. */
export const shownPhone = (text: string) =>
  isPhoneNumber(text) ? phoneNumberInUsFormat(text) : text

export const needsAddress = (form: OptInForm) =>
  Boolean(form.isOptedInForMail || form.isOptedInForTesting)

const requiredLines = ['firstName', 'lastName', 'street', 'city', 'state', 'zip'] as const

/** The first line that the form needs and lacks. */
export const missingLine = (form: OptInForm) =>
  needsAddress(form) ? requiredLines.find((line) => isBlank(form.address[line])) : undefined

export function canBeSent(form: OptInForm): boolean {
  return (
    form.isOptedInForMail !== undefined &&
    form.isOptedInForTesting !== undefined &&
    !isWrongPhone(form.phone) &&
    !missingLine(form)
  )
}

/** Both services take blanks for "no apartment". */
const oneBlank = ' '

export function toAddressCheck(
  { street, apartment, city, state, zip }: PostalAddress,
  noApartment = oneBlank,
): AddressCheckRequest {
  return {
    addressLineOne: street,
    addressLineTwo: apartment.trim() || noApartment,
    city,
    state,
    postalCode: zip,
  }
}

/** A line that the service left empty stays as she typed it, except for the apartment. */
export function withSuggestion(address: PostalAddress, suggested: CheckedAddress): PostalAddress {
  return {
    ...address,
    street: suggested.AddressLineOne || address.street,
    apartment: suggested.AddressLineTwo ?? '',
    city: suggested.City || address.city,
    state: suggested.State || address.state,
    zip: suggested.PostalCode || address.zip,
  }
}

export function toOptIn(form: OptInForm, noApartment = oneBlank): OptInRequest {
  const { phone, isOptedInForMail = false, isOptedInForTesting = false } = form
  const { firstName, lastName, street, apartment, city, state, zip } = form.address
  return {
    isOptedInForSms: !isBlank(phone),
    isOptedInForMail,
    isOptedInForTesting,
    ...(!isBlank(phone) && { phone }),
    ...(needsAddress(form) && {
      firstName,
      lastName,
      address: {
        streetAddress1: street,
        streetAddress2: isBlank(apartment) ? noApartment : apartment,
        city,
        stateAbbrev: state,
        postalCode: zip,
      },
    }),
  }
}
