/*
 * Shows the current badge in a field, and opens a dialog with a radio button for each badge name.
 * The parent owns the choice and hears of a new one through onChange; only whether the dialog is
 * open is kept here.
 */
import { useState } from 'react'

import { Dialog } from '#/components/dialog'
import { PickerField } from '#/components/form/PickerField'
import { RadioGroup } from '#/components/radioGroup'
import { t } from '#/i18n'
import { type BadgeName, badgeNames } from '#/shell/constants/badges'

interface Props {
  badge: BadgeName
  onChange: (badge: BadgeName) => void
}

/** The choice of a design. The names are the same in every language. */
export function BadgeField({ badge, onChange }: Props) {
  const [isOpen, setOpen] = useState(false)
  const close = () => setOpen(false)
  const label = t('fancy_configuration.select_badge')
  return (
    <>
      <PickerField label={label} value={badge} onPress={() => setOpen(true)} />
      <Dialog
        visible={isOpen}
        title={label}
        cancelable
        onDismiss={close}
        negative={t('login.cancel')}
        negativeOnPress={close}
      >
        <RadioGroup
          options={badgeNames.map((name) => ({ label: name, value: name }))}
          value={badge}
          onChange={(chosen) => {
            // A press on an option is the confirmation as well. Cancelling only closes, so the
            // parent's badge stays.
            close()
            onChange(chosen)
          }}
        />
      </Dialog>
    </>
  )
}
