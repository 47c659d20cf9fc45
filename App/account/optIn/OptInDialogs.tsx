/*
 * Turns the point where a save has stopped into the matching dialog, or into nothing while there
 * is no stop. Closing a dialog goes through `dismiss`; accepting an address goes on through
 * `saveWith`, which sends the form without another address check.
 */
import { useState } from 'react'

import { DialogSelectAddress } from '#/components/address'
import { Dialog, ErrorDialog } from '#/components/dialog'
import { t } from '#/i18n'
import { failureText } from '#/shell/failures'
import { useAppSelector } from '#/state/hooks'
import { type AddressCheckReply } from '#/state/serverRecords'

import { type OptInSave } from './useOptInSave'

interface Props {
  saving: OptInSave
  /** Lets the user leave the screen when the save has failed. */
  onLeave?: () => void
}

export function OptInDialogs({ saving, onLeave }: Props) {
  const { stop, dismiss } = saving
  const failure = useAppSelector(failureText)
  if (!stop) return null
  // This plain string has to be handled first, since the other stops are objects told apart by
  // `kind`.
  if (stop === 'failed') {
    return <ErrorDialog message={failure} onClose={dismiss} onLeave={onLeave} />
  }
  if (stop.kind === 'suggestion') return <Suggestion check={stop.check} saving={saving} />
  // Two kinds are left, 'refused' and 'unknownAddress'; they differ in title and button, and both
  // bring their own message.
  const isRefused = stop.kind === 'refused'
  return (
    <Dialog
      title={t(isRefused ? 'breastfeeding_pump.pump_alert_title' : 'opted.no_address_title')}
      message={stop.message}
      positive={t(isRefused ? 'login.ok' : 'generic.close')}
      positiveOnPress={dismiss}
      negative={onLeave && t('generic.leave_unsaved')}
      negativeOnPress={onLeave}
    />
  )
}

/** The choice ends with the dialog, so each opening begins with the suggested address. */
function Suggestion({ check, saving }: { check: AddressCheckReply; saving: OptInSave }) {
  // The suggested address is the option with id '1'. With any other selected, `saveWith` gets
  // undefined and keeps the address from the form.
  const [takesSuggestion, setTakesSuggestion] = useState(true)
  return (
    <DialogSelectAddress
      title={t('opted.address_dialog_title')}
      message={t('opted.address_dialog_desc')}
      addresses={check}
      onPressRadioButton={(options) =>
        setTakesSuggestion(options.some(({ id, selected }) => id === '1' && selected))
      }
      positive={t('opted.address_dialog_positive')}
      positiveOnPress={() => saving.saveWith(takesSuggestion ? check.suggestedAddress : undefined)}
      negative={t('opted.address_dialog_nagetive')}
      negativeOnPress={saving.dismiss}
    />
  )
}
