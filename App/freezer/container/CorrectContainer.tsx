/*
 * Lets the user correct how much a container holds. The amount starts from the stored one in her
 * unit; SAVE sends the container's correction first and the pumping entry's after it, under one
 * `run`. A change that is kept closes the screen, while any other outcome leaves it open with the
 * reason in a dialog.
 */
import { useState } from 'react'

import { ErrorDialog } from '#/components/dialog'
import { type VolumeSetting } from '#/components/measurement'
import { useLeave } from '#/components/screen'
import { ToastMessage } from '#/components/toast'
import { t } from '#/i18n'
import { isKept } from '#/services/sync/saveAndSend'
import { type VirtualFreezerSchema } from '#/storage/records'

import { correctSession } from '../changes/correctSession'
import { correctMilk } from '../changes/milkChanges'
import { reasonOf } from '../changes/reasonOf'
import { useMilkChange } from '../changes/useMilkChange'
import { amountIn } from '../list/listRules'
import { StorageHeader } from '../StorageHeader'
import { VolumeEntry } from '../VolumeEntry'

import { ContainerScreen } from './ContainerScreen'

interface Props extends VolumeSetting {
  container: VirtualFreezerSchema
}

/** Changes a container's amount, and that of the pumping entry that filled it. */
export function CorrectContainer({ container, unit, maximum }: Props) {
  const leave = useLeave()
  const { run, isBusy } = useMilkChange()
  // Capped at what the entry field allows: 300 stored with a maximum of 250 starts at 250, and
  // SAVE without a change then leaves the stored 300 as it is.
  const start = Math.min(amountIn(unit, container), maximum)
  const [amount, setAmount] = useState(start)
  const [problem, setProblem] = useState<string>()

  async function save() {
    // Nothing is to be converted, nor split between the breasts, that she has left alone.
    if (amount === start) return leave()
    // `amount` is in the user's unit, so the unit has to be replaced along with it.
    const corrected = { ...container, amount, unit }
    const outcome = await run(async (store, screen) => {
      const sending = await correctMilk(store, corrected, screen)
      // The entry is touched only after the server has accepted the container. Whether the entry
      // was corrected decides the toast alone; the outcome stays that of the container.
      if (sending.kind === 'accepted' && (await correctSession(store, corrected, screen))) {
        ToastMessage(t('tracking.tracking_toaster_text'))
      }
      return sending
    })
    // Nothing comes back when another change was still running, and that one reports for itself.
    if (!outcome) return
    if (isKept(outcome)) leave()
    else setProblem(reasonOf(outcome))
  }

  return (
    <ContainerScreen
      {...{ container, unit, isBusy }}
      header={<StorageHeader />}
      canSave={amount > 0}
      onSave={() => void save()}
    >
      <VolumeEntry {...{ unit, maximum, start }} onChange={setAmount} isLocked={isBusy} />
      {problem !== undefined && (
        <ErrorDialog message={problem} onClose={() => setProblem(undefined)} />
      )}
    </ContainerScreen>
  )
}
