import { isNumberTaken, labelProblem } from '#/services/milk'
import { formOf, type PumpingForm } from '#/sessions'
import { getVolumeUnits } from '#/shell/units'
import { type PumpingFormData } from '#/state/home/pumpSessions'

/**
 * What was entered for a session that saves itself. Nobody can be asked to complete the label of the milk or
 * to choose another number, so such milk isn't stored.
 */
export async function formToSave(
  entered: PumpingFormData,
  containerId: string,
): Promise<PumpingForm> {
  // An amount is saved as it was entered, whatever the user's unit is by now.
  const unit = entered.amountTotalUnit || (await getVolumeUnits())
  const form = formOf(entered, unit === 'oz' ? 'oz' : 'ml')
  const { label, amounts } = form
  const isStorable =
    label && !labelProblem(label) && amounts.total > 1 && !(await isNumberTaken(label, containerId))
  return isStorable ? form : { ...form, label: undefined }
}
