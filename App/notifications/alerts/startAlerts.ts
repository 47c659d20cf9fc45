/**
 * Keeps what the phone will ring for in step with the reminders and the stored milk, whoever changes
 * them: no screen schedules or cancels an alert.
 */
import { type Store } from '@reduxjs/toolkit'
import { AppState } from 'react-native'

import { now } from '#/platform/clock'
import { getStoredUserName } from '#/shell/storedValues'
import { type RootState } from '#/state/rootState'
import { onRecordsChanged } from '#/storage/changes'
import { createQueue } from '#/storage/queue'

import { milkAlerts } from './milkAlerts'
import { forgetGivenAlerts, matchPhone } from './phoneAlerts'
import { reminderAlerts } from './reminderAlerts'

/** Nothing until the saved state is restored. */
let session: 'signedIn' | 'signedOut' | undefined
let isAway = false

async function match(): Promise<void> {
  if (!session) return
  const user = session === 'signedIn' ? await getStoredUserName() : ''
  const at = now()
  const reminders = await reminderAlerts(at, isAway ? user : '')
  await matchPhone([...reminders, ...(await milkAlerts(user))], at)
}

const enqueue = createQueue()
let waiting: Promise<void> | undefined

/**
 * For what is neither a write nor the user's coming or going, such as a changed switch. Calls that come
 * while one waits for its turn share it.
 */
export function matchAlerts(): Promise<void> {
  waiting ??= enqueue(() => {
    waiting = undefined
    return match()
  }).catch((error) => console.warn('The alerts could not be updated', error))
  return waiting
}

/** Schedules all of them anew. */
export function renewAlerts(): Promise<void> {
  forgetGivenAlerts()
  return matchAlerts()
}

/** The profile brings the name of the user whose milk it is. */
const sources = ['ReminderSchema', 'VirtualFreezerSchema', 'UserMotherProfile'] as const

/** Returns the function that ends it. */
export function startAlerts(store: Store<RootState>): () => void {
  isAway = AppState.currentState === 'background'
  function look() {
    const { signedIn, rehydrated } = store.getState().app
    const last = session
    session = signedIn ? 'signedIn' : rehydrated ? 'signedOut' : undefined
    if (session !== last) void matchAlerts()
  }
  const subscription = AppState.addEventListener('change', (state) => {
    // An iPhone goes no further than "inactive" when the app is ended from the app switcher.
    isAway = state !== 'active'
    void matchAlerts()
  })
  const endings = [
    () => subscription.remove(),
    store.subscribe(look),
    onRecordsChanged((types) => {
      if (sources.some((type) => types.has(type))) void matchAlerts()
    }),
  ]
  session = undefined
  look()
  return () => endings.forEach((end) => end())
}
