import { Dialog } from '#/components/dialog'
import { RadioGroup } from '#/components/radioGroup'

export interface Choice<Value> {
  options: readonly { value: Value; label: string }[]
  value: Value | undefined
  onChange: (value: Value) => void
}

interface Props<Value> extends Choice<Value> {
  title: string
  /** The title of the one button. */
  cancel: string
  /** Called after a choice too. */
  onClose: () => void
}

/** A short list of which one is chosen with a single press. */
export function ChoiceDialog<Value extends string | number>(props: Props<Value>) {
  const { title, cancel, options, value, onChange, onClose } = props
  return (
    <Dialog
      title={title}
      cancelable
      onDismiss={onClose}
      negative={cancel}
      negativeOnPress={onClose}
    >
      <RadioGroup
        label={title}
        options={options}
        value={value}
        onChange={(chosen) => {
          onClose()
          onChange(chosen)
        }}
      />
    </Dialog>
  )
}
