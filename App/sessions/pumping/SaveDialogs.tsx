import { Dialog } from '#/components/dialog'
import { VolumeDialog } from '#/components/measurement'
import { CongratulationDialog } from '#/components/milk'
import { t } from '#/i18n'

import { type PumpingSave } from './usePumpingSave'

export function SaveDialogs({ saving }: { saving: PumpingSave }) {
  const { dialog, closeDialog } = saving
  return (
    <>
      <VolumeDialog
        visible={dialog === 'volume'}
        onAddAmount={saving.addAmount}
        onSaveWithout={saving.saveAsItIs}
      />
      <Dialog
        visible={dialog === 'numberTaken'}
        title={t('freezer_popup.title')}
        positive={t('freezer_popup.ok')}
        positiveOnPress={closeDialog}
      />
      <CongratulationDialog
        visible={dialog === 'congratulation'}
        onClose={saving.closeCongratulation}
      />
    </>
  )
}
