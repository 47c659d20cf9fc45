import { Dialog } from './Dialog'
import { type DialogProps } from './types'

interface Props extends Omit<DialogProps, 'positiveOnPress' | 'negativeOnPress'> {
  /** Called for either answer, and first. */
  onClose: () => void
  onConfirm: () => void
}

/** Asks before something is done. The `negative` button only closes it. */
export function ConfirmDialog({ onClose, onConfirm, ...dialog }: Props) {
  return (
    <Dialog
      {...dialog}
      positiveOnPress={() => {
        onClose()
        onConfirm()
      }}
      negativeOnPress={onClose}
    />
  )
}
