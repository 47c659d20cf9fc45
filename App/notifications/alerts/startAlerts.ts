/**
 * Keeps what the phone will ring for in step with the reminders and the stored milk, whoever changes
 * them: no screen schedules or cancels an alert.
 */
import { type Store } from '@reduxjs/toolkit'
import { AppState } from 'react-native'

import { now } from '#/platform/clock'
import { deviceLocale } from '#/platform/locale'
import { notifications } from '#/platform/notifications'
import { isIos } from '#/platform/os'
import {
  type Alert,
  checkNotificationPermission,
  ScheduleLocalNotification,
} from '#/shell/notifications'
import { getStoredUserName } from '#/shell/storedValues'
import { type RootState } from '#/state/rootState'
import { onRecordsChanged } from '#/storage/changes'
import { createQueue } from '#/storage/queue'

import { milkAlerts } from './milkAlerts'
import { reminderAlerts } from './reminderAlerts'

/**
 * Phones hold only so many (see `schedule` in the platform). A cancelled one may still count for a
 * moment, and Android gets all of them again at each start. What has no room gets its turn later,
 * since alerts are matched whenever the user comes to the app or leaves it.
 */
const mostPending = isIos ? 60 : 200

/** What repeats comes first, then what rings soonest. */
function withinRoom(alerts: readonly Alert[]): Alert[] {
  const place = ({ ring }: Alert) => ('at' in ring ? ring.at : 0)
  return [...alerts].sort((one, other) => place(one) - place(other)).slice(0, mostPending)
}

/**
 * What the phone was given since the app started, by id. Anything else is given to it again even if
 * it is pending: on Android a forced stop ends the alarms but leaves them listed, and an alarm stays
 * at its moment when the phone comes into another zone or its clock is set back.
 */
const given = new Map<string, string>()
let lastMatch = 0

/** Nothing until the saved state is restored. */
let session: 'signedIn' | 'signedOut' | undefined
let isAway = false

async function match(): Promise<void> {
  if (!session) return
  const user = session === 'signedIn' ? await getStoredUserName() : ''
  const at = now()
  if (at < lastMatch) given.clear()
  lastMatch = at
  const wanted = withinRoom([
    ...(await reminderAlerts(at, isAway ? user : '')),
    ...(await milkAlerts(at, user)),
  ])
  const ids = new Set(wanted.map(({ id }) => id))
  const pending = new Set(await notifications.pendingIds())
  for (const id of pending) if (!ids.has(id)) await notifications.cancel(id)

  const zone = deviceLocale.timeZone()
  const textOf = (alert: Alert) => JSON.stringify({ ...alert, zone })
  const missing = wanted.filter(
    (alert) => !pending.has(alert.id) || given.get(alert.id) !== textOf(alert),
  )
  if (missing.length === 0 || !(await checkNotificationPermission())) return
  for (const alert of missing) {
    if (await ScheduleLocalNotification(alert)) given.set(alert.id, textOf(alert))
  }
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
  given.clear()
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
