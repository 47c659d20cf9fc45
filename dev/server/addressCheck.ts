/** The address-validation service. It suggests the postal service's spelling where that differs. */
import type { AddressCheckReply, AddressCheckRequest } from '#/state/serverRecords'

import type { OpenRoutes } from './router'
import { parse, shape } from './shapes'

const isAddress = shape<AddressCheckRequest>({
  addressLineOne: 'string',
  addressLineTwo: 'string',
  city: 'string',
  state: 'string',
  postalCode: 'string',
})

const postal = (line: string) =>
  line
    .trim()
    .toUpperCase()
    .replace(/\bSTREET$/, 'ST')
    .replace(/\bAVENUE$/, 'AVE')

export const addressRoutes: OpenRoutes = {
  'POST validate-address': ({ body }): AddressCheckReply => {
    const { addressLineOne, addressLineTwo, city, state, postalCode } = parse(body, isAddress)
    const submittedAddress = {
      AddressLineOne: addressLineOne,
      AddressLineTwo: addressLineTwo.trim(),
      City: city,
      State: state,
      PostalCode: postalCode,
    }
    if (!/^\d{5}(-\d{4})?$/.test(postalCode)) {
      return { success: false, submittedAddress, errorMessage: 'This postal code does not exist.' }
    }
    const suggestion = { AddressLineOne: postal(addressLineOne), City: postal(city) }
    const isSame = suggestion.AddressLineOne === addressLineOne && suggestion.City === city
    return {
      success: true,
      submittedAddress,
      ...(!isSame && { suggestedAddress: { ...submittedAddress, ...suggestion } }),
    }
  },
}
