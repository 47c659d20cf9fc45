/*
 * Sends one of four fixed interaction names to analytics in the background, all under the same
 * constant.
 */
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'

type Interaction =
  | 'milk_stored_from_quick_add'
  | 'move_from_fridge_to_freezer'
  | 'move_from_freezer_to_fridge'
  | 'milk_consumed_from_bottle'

export function logInteraction(interaction: Interaction): void {
  logInBackground(Constants.VIRTUAL_FREEZER, { interaction })
}
