import { now } from '#/platform/clock'
import { findBaby } from '#/services/entries/findBaby'
import { saveEntry } from '#/services/entries/saveEntry'
import { containerOf, entryOf } from '#/sessions'
import { HomeActions } from '#/state/home'
import { type PumpSession } from '#/state/home/pumpSessions'
import { getEntriesById } from '#/storage/entries'

import { type LinkContext } from '../context'

import { leadToEntry } from './announcements'
import { formToSave } from './formToSave'

/**
 * A session that was seen on the pump, but is not in its memory, as after an empty battery. It becomes an
 * entry that lasts as long as the session was seen, and the user is told. Where its index isn't known, a
 * record that has lost its time may be this very session, so it is kept only if something was entered.
 */
export async function saveUnrecorded(link: LinkContext, session: PumpSession): Promise<void> {
  const { store, stopped } = link
  const { id, index, start, duration, form: entered } = session
  const form = await formToSave(entered, id)
  const isEntered = form.amounts.total > 0 || form.note || form.pictureId
  const isWanted = duration > 0 && (index !== undefined || isEntered)
  if (!isWanted) return void store.dispatch(HomeActions.forgetPumpSession(id))
  const baby = await findBaby(store.getState().home.selected_baby, entered.babyId)
  const problem = await saveEntry(
    store,
    {
      ...entryOf(form, duration),
      trackAt: start * 1000,
      babyId: baby?.babyId,
      picture: { id: form.pictureId },
      container: containerOf(form, { containerId: id, openedAt: now(), now: now() }),
    },
    { id, trackingMode: 'manual', screen: stopped },
  )
  // The next connection tries again.
  if (problem) return
  store.dispatch(HomeActions.pumpSessionSaved(id, id, entered))
  const [entry] = await getEntriesById([id])
  if (entry) await leadToEntry(link, entry)
}
