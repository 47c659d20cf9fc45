/*
 * Turns one saved session into analytics events. The first event goes out before the connection
 * check, the two tracking events only when the phone is online.
 */
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { toHHMMSS } from '#/shell/dates'

import { type PumpingForm } from './pumpingForm'

interface Save {
  form: PumpingForm
  seconds: number
  isStrideo: boolean
  isOnline: boolean
}

/** What analytics hears when a session that was timed by hand is saved. */
export function reportSave({ form, seconds, isStrideo, isOnline }: Save): void {
  logInBackground(Constants.VIRTUAL_FREEZER, { interaction: 'milk_stored_from_pumping_session' })
  if (!isOnline) return
  // With 130 in ml, the computed key is milk_volume_ml and its value the text "130".
  logInBackground(Constants.PUMP_TRACKING, {
    pump_tracking_type: 'manual',
    pump_type: isStrideo ? 'strideo' : 'none',
    duration: toHHMMSS(seconds),
    [`milk_volume_${form.unit}`]: String(form.amounts.total),
  })
  logInBackground(Constants.TRACKINGS, { tracking_type: Constants.SAVE_PUMPING_TRACKING })
}
