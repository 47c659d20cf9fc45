/*
 * Shows the label of the current choice in a field and opens the list of options when pressed. The
 * dialog is mounted only while open, and closes itself through `onClose` before it reports a
 * choice.
 */
import { useState } from 'react'

import { t } from '#/i18n'

import { type Choice, ChoiceDialog } from './ChoiceDialog'
import { PickerField } from './PickerField'

/** A field whose value is chosen from a short list. */
export function ChoiceField<Value extends string | number>({
  label,
  ...choice
}: Choice<Value> & { label: string }) {
  const [isOpen, setOpen] = useState(false)
  // A value that matches no option leaves the field empty.
  const chosen = choice.options.find(({ value }) => value === choice.value)
  return (
    <>
      <PickerField label={label} value={chosen?.label ?? ''} onPress={() => setOpen(true)} />
      {isOpen && (
        <ChoiceDialog
          {...choice}
          title={label}
          cancel={t('login.cancel')}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  )
}
