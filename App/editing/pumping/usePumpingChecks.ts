import { useState } from 'react'

import { asksForVolume } from '#/components/measurement'
import { useViewer } from '#/components/useViewer'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { now } from '#/platform/clock'
import { isNumberTaken } from '#/services/milk'
import { uuidV4 } from '#/shell/values'

import { type Edit } from '../frame/useEdit'

import {
  durationProblem,
  type PumpingEdit,
  pumpingEditOf,
  pumpingValues,
  storageProblem,
} from './pumpingRules'

/** The way from Save to the entry and its container, with the questions on the way. */
export function usePumpingChecks(edit: Edit, form: PumpingEdit, showProblem: () => void) {
  const { item } = edit
  const { memberId } = useViewer()
  /** However often Save is pressed, it stays the same container. */
  const [containerId] = useState(uuidV4)
  const [dialog, setDialog] = useState<'volume' | 'numberTaken'>()
  const [errorMessage, setErrorMessage] = useState<string>()

  async function handleValidations() {
    setDialog(undefined)
    const ofStorage = storageProblem(item, form)
    setErrorMessage(ofStorage && t(ofStorage))
    if (ofStorage) return showProblem()
    if (form.label && (await isNumberTaken(form.label, containerId)))
      return setDialog('numberTaken')
    const ofDuration = durationProblem(form.seconds)
    if (ofDuration) return void systemAlert.show({ message: t(ofDuration) })
    const context = { containerId, now: now() }
    await edit.save(
      {
        ...pumpingValues(item, form, context),
        // A session from a pump's memory can be without an author.
        ...(!item.memberId && memberId && { memberId }),
      },
      pumpingValues(item, pumpingEditOf(item, form.unit), context),
    )
  }

  async function handleVolumeValidation() {
    if (form.amounts.total <= 0 && (await asksForVolume())) setDialog('volume')
    else await handleValidations()
  }

  return {
    save: () => void handleVolumeValidation(),
    saveAsItIs: () => void handleValidations(),
    dialog,
    closeDialog: () => setDialog(undefined),
    errorMessage,
    setErrorMessage,
  }
}
