/**
 * A countdown's own notification rings once a day; its other rounds come from the due check, which
 * stands still in the background. So they are handed to the phone for as long as the app is away.
 */
import { AppState } from 'react-native'

import { now } from '#/platform/clock'
import { notifications } from '#/platform/notifications'
import { checkNotificationPermission } from '#/shell/permissions'
import { createQueue } from '#/storage/queue'

import { dueAt, isCountdown, laterRounds } from '../reminderRules'
import { readOwnReminders } from '../reminders'
import { alertOf } from './dueCheck'

/** iOS keeps 64 pending notifications, and the stored milk needs some of them. */
const mostRounds = 16

/** The ids are numbered, so all rounds can be cancelled without knowing their reminders. */
const roundId = (place: number) => `countdown-round-${place}`

async function withdraw(count: number): Promise<void> {
  for (let place = 0; place < count; place++) await notifications.cancel(roundId(place))
}

/** Returns the function that ends it. */
export function startBackgroundRounds(): () => void {
  let handedOver = 0

  async function handOver() {
    const rounds = (await readOwnReminders())
      .flatMap((reminder) => laterRounds(reminder, now()).map((time) => ({ ...reminder, time })))
      .sort((one, other) => dueAt(one) - dueAt(other))
      .slice(0, mostRounds)
    if (rounds.length === 0 || !(await checkNotificationPermission())) return
    handedOver = Math.max(handedOver, rounds.length)
    await Promise.all(
      rounds.map((round, place) =>
        notifications.schedule(
          { ...alertOf(round), id: roundId(place), pressAction: 'default' },
          dueAt(round),
          'never',
        ),
      ),
    )
  }

  async function takeBack() {
    await withdraw(handedOver)
    handedOver = 0
  }

  async function clearEarlierRun() {
    if ((await readOwnReminders()).some(isCountdown)) await withdraw(mostRounds)
  }

  const enqueue = createQueue()
  const inTurn = (step: () => Promise<void>) => void enqueue(step).catch(console.warn)

  inTurn(clearEarlierRun)
  // A push message can start the process without bringing the app to the front.
  if (AppState.currentState === 'background') inTurn(handOver)
  const subscription = AppState.addEventListener('change', (state) => {
    // An iPhone goes no further than "inactive" when the app is ended from the app switcher.
    inTurn(state === 'active' ? takeBack : handOver)
  })
  return () => {
    subscription.remove()
    inTurn(takeBack)
  }
}
