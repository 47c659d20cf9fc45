import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { Dialog, type DialogProps } from '#/components/dialog'
import { RadioGroup } from '#/components/radioGroup'
import { type AddressCheckReply } from '#/state/serverRecords'

import { type AddressOption, addressOptions } from './addressOptions'

type HandedOn = Pick<
  DialogProps,
  | 'title'
  | 'message'
  | 'positive'
  | 'positiveOnPress'
  | 'negative'
  | 'negativeOnPress'
  | 'cancelable'
  | 'onDismiss'
>

interface Props extends HandedOn {
  visible?: boolean
  /** What the address service answered. */
  addresses?: AddressCheckReply
  /** Called with both options at each choice. Until then the suggested address is the chosen one. */
  onPressRadioButton: (options: AddressOption[]) => void
}

/** Lets the user choose between an address as it was entered and as the postal service writes it. */
export function DialogSelectAddress({
  visible = true,
  addresses,
  onPressRadioButton,
  ...dialog
}: Props) {
  return (
    <Dialog {...dialog} visible={visible}>
      {addresses && (
        <Choice title={dialog.title ?? ''} addresses={addresses} onChange={onPressRadioButton} />
      )}
    </Dialog>
  )
}

interface ChoiceProps {
  title: string
  addresses: AddressCheckReply
  onChange: Props['onPressRadioButton']
}

/** Each opening of the dialog begins with the suggested address. */
function Choice({ title, addresses, onChange }: ChoiceProps) {
  const [chosen, setChosen] = useState<AddressOption['id']>('1')
  const options = addressOptions(addresses, chosen)
  return (
    <RadioGroup
      label={title}
      options={options.map(({ id, label }) => ({ value: id, label }))}
      value={chosen}
      onChange={(id) => {
        setChosen(id)
        onChange(addressOptions(addresses, id))
      }}
      style={styles.options}
    />
  )
}

const styles = StyleSheet.create({ options: { gap: 8, marginTop: 12 } })
