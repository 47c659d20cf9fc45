/*
 * Draws the lines of a postal address and leads the user through them with the keyboard's submit
 * key, from the first name to the zip. The parent owns the address and gets each change as a
 * partial one to merge. Kept here are the inputs to focus, the lines that have been edited and
 * whether the list of states is open. The state is picked from that list, so it is no `Line` and
 * can't be focused or marked.
 */
import { type Ref, useImperativeHandle, useState } from 'react'
import { Keyboard, type TextInput } from 'react-native'

import { FormField } from '#/components/form/FormField'
import { ListSheet } from '#/account/form/ListSheet'
import { dialogClosingTime, PickerField } from '#/components/form/PickerField'
import { StatesList } from '#/components/address'
import { t, type TextKey } from '#/i18n'

import { isBlank, type PostalAddress } from './optInRules'

type Line = Exclude<keyof PostalAddress, 'state'>

/**
 * The apartment has no second text, so it is never marked as missing.
 */
const texts: Record<Line, [placeholder: TextKey, whenBlank?: TextKey]> = {
  firstName: ['opted.first_name', 'opted.first_name_error'],
  lastName: ['opted.last_name', 'opted.last_name_error'],
  street: ['opted.address', 'opted.address_error'],
  apartment: ['opted.apt_unit'],
  city: ['opted.city', 'opted.city_error'],
  zip: ['opted.zip', 'opted.zip_error'],
}

export interface AddressFormHandle {
  /** Marks a blank line as missing, and puts the cursor there. */
  askFor(line: Line): void
}

interface Props {
  ref?: Ref<AddressFormHandle>
  address: PostalAddress
  onChange: (changes: Partial<PostalAddress>) => void
}

/** A postal address in the United States. A line is marked as missing once the user has emptied it. */
export function AddressForm({ ref, address, onChange }: Props) {
  // Kept in state for one map per mounted form; filling it causes no render.
  const [inputs] = useState(() => new Map<Line, TextInput | null>())
  const [edited, setEdited] = useState<Partial<Record<Line, true>>>({})
  const [isChoosingState, setChoosingState] = useState(false)

  const focus = (line: Line) => inputs.get(line)?.focus()
  const markEdited = (line: Line) => setEdited((before) => ({ ...before, [line]: true }))
  useImperativeHandle(ref, () => ({
    askFor(line) {
      markEdited(line)
      focus(line)
    },
  }))
  const chooseState = () => {
    Keyboard.dismiss()
    setChoosingState(true)
  }
  const field = (line: Line) => {
    const [placeholder, whenBlank] = texts[line]
    // An untouched blank line shows no error. Typing "1" as the zip and deleting it does, as does
    // `askFor('zip')`, because both mark the line as edited.
    const isMissing = edited[line] && isBlank(address[line])
    return {
      // React passes null when the input unmounts, and `focus` then does nothing.
      inputRef: (input: TextInput | null) => void inputs.set(line, input),
      placeholder: t(placeholder),
      maxLength: 50,
      value: address[line],
      errorMessage: isMissing && whenBlank ? t(whenBlank) : undefined,
      onChange(text: string) {
        markEdited(line)
        onChange({ [line]: text })
      },
    }
  }

  return (
    <>
      <FormField {...field('firstName')} onSubmitEditing={() => focus('lastName')} />
      <FormField {...field('lastName')} onSubmitEditing={() => focus('street')} />
      <FormField {...field('street')} onSubmitEditing={() => focus('apartment')} />
      <FormField {...field('apartment')} onSubmitEditing={() => focus('city')} />
      <FormField {...field('city')} onSubmitEditing={chooseState} />
      <PickerField label={t('opted.state')} value={address.state} onPress={chooseState} />
      <FormField
        {...field('zip')}
        textContentType="postalCode"
        maxLength={5}
        returnKeyType="done"
        onSubmitEditing={Keyboard.dismiss}
      />
      {isChoosingState && (
        <ListSheet
          headerText={t('generic.select_state')}
          data={StatesList}
          getItem={({ value }) => {
            onChange({ state: value })
            setChoosingState(false)
            // The zip input lies under the sheet, so the focus waits until the sheet has had time
            // to close.
            setTimeout(() => focus('zip'), dialogClosingTime)
          }}
        />
      )}
    </>
  )
}
