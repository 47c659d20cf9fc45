/*
 * Shows the dialogs of a save, at most one at a time, since all three compare the same `dialog`
 * value with their own name; the answers go back to the functions of `saving`.
 */
import { VolumeDialog } from '#/components/measurement'
import { CongratulationDialog, NumberTakenDialog } from '#/components/milk'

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
      <NumberTakenDialog visible={dialog === 'numberTaken'} onClose={closeDialog} />
      <CongratulationDialog
        visible={dialog === 'congratulation'}
        onClose={saving.closeCongratulation}
      />
    </>
  )
}
