/** Whether a phone will alert for exactly the milk that is in stock. */
import { type Pending } from '#/platform/notifications/pending'
import { type MilkInventoryUpload } from '#/state/serverRecords'

const minute = 60_000

/** An alert comes up to two minutes early, so those about to come are left out of the comparison. */
const earliness = 2 * minute

function expectedAlerts({ number, location, expireAt }: MilkInventoryUpload) {
  const words = `no.${number} stored in the ${location === 1 ? 'fridge' : 'freezer'}`
  const dayBefore = new Date(expireAt)
  dayBefore.setDate(dayBefore.getDate() - 1)
  return [
    { words: `${words} just expired`, time: Date.parse(expireAt) },
    { words: `${words} is about to expire`, time: dayBefore.getTime() },
  ]
}

export function wrongAlerts(
  pending: readonly Pending[],
  stock: readonly MilkInventoryUpload[],
  now: number,
): string[] {
  const others = new Set(pending.filter(({ time }) => time > now))
  const lacking = stock.flatMap(expectedAlerts).filter(({ words, time }) => {
    const alert = [...others].find(
      (each) =>
        each.notification.body.includes(words) && each.time <= time && each.time > time - earliness,
    )
    return alert ? !others.delete(alert) : time > now + earliness
  })
  return [
    ...lacking.map(({ words }) => `lacks the alert "${words}"`),
    ...[...others].map(({ notification }) => `has the alert "${notification.body}"`),
  ]
}
