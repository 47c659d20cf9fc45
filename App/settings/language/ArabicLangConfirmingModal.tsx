import { Dialog } from '#/components/dialog'

interface Props {
  message: string
  reload: () => void
  cancel: () => void
}

/** Asks before the restart that turns the layout. It speaks English, whichever two languages it is between. */
export function ArabicLangConfirmingModal({ message, reload, cancel }: Props) {
  return (
    <Dialog
      message={message}
      positive="Reload it"
      positiveOnPress={reload}
      negative="Cancel"
      negativeOnPress={cancel}
      cancelable
      onDismiss={cancel}
    />
  )
}
