import { shallowEqual } from 'react-redux'

import { emptyOptIn, needsAddress, type OptInForm, type PostalAddress } from '#/account'
import { phoneNumberInUsFormat } from '#/shell/text'
import { type OptInRequest } from '#/state/serverRecords'

/** The form for what the server holds. Text messages can't be changed here: their number is only carried along. */
export function toForm(record: Partial<OptInRequest>): OptInForm {
  const { isOptedInForSms, isOptedInForMail = false, isOptedInForTesting = false, address } = record
  const form = {
    ...emptyOptIn,
    phone: isOptedInForSms ? phoneNumberInUsFormat(record.phone ?? '') : '',
    isOptedInForMail,
    isOptedInForTesting,
  }
  if (!needsAddress(form)) return form
  return {
    ...form,
    address: {
      firstName: record.firstName ?? '',
      lastName: record.lastName ?? '',
      street: address?.streetAddress1 ?? '',
      apartment: address?.streetAddress2?.trim() ?? '',
      city: address?.city ?? '',
      state: address?.stateAbbrev ?? '',
      zip: address?.postalCode ?? '',
    },
  }
}

/** What the user has changed during her visit, and nothing else. */
export interface Edits extends Partial<Omit<OptInForm, 'address'>> {
  address?: Partial<PostalAddress>
}

export function withEdits(loaded: OptInForm, { address, ...consents }: Edits): OptInForm {
  return { ...loaded, ...consents, address: { ...loaded.address, ...address } }
}

/** An edit of the address counts only while the address shows. */
export function differs(form: OptInForm, loaded: OptInForm): boolean {
  return (
    form.isOptedInForMail !== loaded.isOptedInForMail ||
    form.isOptedInForTesting !== loaded.isOptedInForTesting ||
    (needsAddress(form) && !shallowEqual(form.address, loaded.address))
  )
}
