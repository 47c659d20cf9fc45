import { t } from '#/i18n'
import { type AddressCheckReply, type CheckedAddress } from '#/state/serverRecords'

/** One of the two forms of an address. "1" is the one that the address service suggests. */
export interface AddressOption {
  id: '1' | '2'
  value: 'option1' | 'option2'
  label: string
  selected: boolean
}

/** Reads from left to right in Arabic too. */
function lineOf(address: CheckedAddress = {}): string {
  const {
    AddressLineOne = '',
    AddressLineTwo = '',
    City = '',
    State = '',
    PostalCode = '',
  } = address
  return `\u2066${AddressLineOne} ${AddressLineTwo} ${City}, ${State} ${PostalCode}\u2069`
}

export function addressOptions(
  { suggestedAddress, submittedAddress }: AddressCheckReply,
  selected: AddressOption['id'],
): AddressOption[] {
  return [
    {
      id: '1',
      value: 'option1',
      label: suggestedAddress ? `US Mail Format\n${lineOf(suggestedAddress)}` : '',
      selected: selected === '1',
    },
    {
      id: '2',
      value: 'option2',
      label: `${t('opted.address_dialog_same')}\n${lineOf(submittedAddress)}`,
      selected: selected === '2',
    },
  ]
}
