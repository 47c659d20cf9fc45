/** The signed-in user's stored milk, as the phone has it. */
import { GlobalConstants } from '#/shell/constants'
import { getStoredText, getStoredUserName, storeText } from '#/shell/storedValues'
import { getSelectedFreezers } from '#/storage/freezer'

import { type ContainerLabel } from './containerRules'

const { VIRTUAL_FREEZER_CONGRTS, VIRTUAL_FREEZER_CONGRTS_NOTIF } = GlobalConstants

async function getContainers() {
  return (await getSelectedFreezers(await getStoredUserName())) ?? []
}

/**
 * A container holds its number until it is used or the server has confirmed its deletion. `ownId` is
 * the container that is being saved, which is no duplicate of itself.
 */
export async function isNumberTaken(label: ContainerLabel, ownId?: string): Promise<boolean> {
  return (await getContainers()).some(
    ({ id, number, containerType, isConsumed }) =>
      number === Number(label.number) &&
      containerType === label.containerType &&
      !isConsumed &&
      id !== ownId,
  )
}

/** The user has seen the congratulation on the first container, or has had milk before. */
export async function closeCongratulation(): Promise<void> {
  await storeText(VIRTUAL_FREEZER_CONGRTS, 'true')
}

/** To be asked after a container was stored. Whoever shows it calls `closeCongratulation`. */
export async function isCongratulationDue(): Promise<boolean> {
  if ((await getStoredText(VIRTUAL_FREEZER_CONGRTS)) === 'true') return false
  const count = (await getContainers()).length
  if (count > 1) await closeCongratulation()
  return count === 1 && (await getStoredText(VIRTUAL_FREEZER_CONGRTS_NOTIF)) !== 'false'
}
