import { useState } from 'react'

import { DialogSelectAddress } from '#/components/address'
import { Dialog, ErrorDialog } from '#/components/dialog'
import { t } from '#/i18n'
import { type AddressCheckReply } from '#/state/serverRecords'

import { type OptInSave } from './useOptInSave'

export function OptInDialogs({ saving }: { saving: OptInSave }) {
  const { stop, dismiss } = saving
  if (!stop) return null
  if (stop === 'failed') return <ErrorDialog onClose={dismiss} />
  if (stop.kind === 'suggestion') return <Suggestion check={stop.check} saving={saving} />
  const isRefused = stop.kind === 'refused'
  return (
    <Dialog
      title={t(isRefused ? 'breastfeeding_pump.pump_alert_title' : 'opted.no_address_title')}
      message={stop.message}
      positive={t(isRefused ? 'login.ok' : 'generic.close')}
      positiveOnPress={dismiss}
    />
  )
}

/** The choice ends with the dialog, so each opening begins with the suggested address. */
function Suggestion({ check, saving }: { check: AddressCheckReply; saving: OptInSave }) {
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
