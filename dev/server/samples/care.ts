/** Invents what a family writes down: the days of a baby, and how it grows. */
import { now } from '#/platform/clock'

import type { Store } from '../store'
import type { Baby, Entry, MilkContainer } from '../tables'
import { day, hour, localTime, minute } from '../times'
import type { Random } from './random'
import { snapshotOf } from './samplePicture'

/** Age in days, weight in grams, length in millimetres: a middling child. */
const growth = [
  [0, 3300, 500],
  [30, 4300, 542],
  [61, 5300, 578],
  [91, 6100, 606],
  [122, 6700, 629],
  [183, 7600, 667],
  [274, 8600, 711],
  [365, 9300, 749],
  [548, 10600, 815],
  [730, 11800, 870],
] as const

/**
 * Interpolates in a straight line between the two rows around an age. At 45 days the share is 15 /
 * 31, which gives about 4784 grams and 559 millimetres. The age must not be negative.
 */
function sizeAt(age: number) {
  // Past the last row findIndex gives -1, so the positions -2 and -1 pick the last two rows and
  // the line simply continues: 800 days give about 12260 grams.
  const next = growth.findIndex(([days]) => days > age)
  const [from, to] = [growth.at(next - 1) ?? growth[0], growth.at(next) ?? growth[0]]
  const share = (age - from[0]) / (to[0] - from[0])
  return {
    weight: from[1] + (to[1] - from[1]) * share,
    height: from[2] + (to[2] - from[2]) * share,
  }
}

const remarks = ['Very sleepy', 'Hiccups afterwards', 'Calm and content', 'In the carrier'] as const

/**
 * Returns a function that stores one entry for this baby and hands it back, so that a caller can
 * store it again with more fields. The details are spread last and win over every default, the
 * remark and createdAt included.
 */
export function createDiary(store: Store, random: Random, baby: Baby) {
  return (trackingType: number, time: number, memberId: string, details: Partial<Entry>): Entry => {
    const trackAt = localTime(time)
    const entry: Entry = {
      id: random.uuid(),
      babyId: baby.babyId,
      confirmed: true,
      quickTracking: false,
      remark: random.chance(0.04) ? random.pick(remarks) : '',
      trackingType,
      trackAt,
      memberId,
      createdAt: trackAt,
      ...details,
    }
    store.put('trackings', entry)
    return entry
  }
}

/** From ten o'clock on, with its picture. The visit of today is there once all of it has passed. */
const longestVisit = 150 * minute

export function addGrowth(store: Store, random: Random, baby: Baby) {
  const write = createDiary(store, random, baby)
  const birth = Date.parse(`${baby.birthday}T10:00`)
  const owner = baby.memberId
  // A visit begins up to 90 minutes after ten and its picture follows an hour later, which makes
  // the 150 minutes. Without this margin a visit of today could have entries in the future.
  const isOver = (age: number) => birth + age * day + longestVisit < now()
  // Visits are weekly up to day 63, then every 30 days: 56, 63, 93, 123.
  for (let age = 0, visit = 0; isOver(age); age += age < 60 ? 7 : 30, visit++) {
    const { weight, height } = sizeAt(age)
    const time = birth + age * day + random.whole(0, 90) * minute
    // Works in tens of grams, so the weight varies by up to about 60 grams and ends in a zero.
    write(6, time, owner, {
      weight: Math.round(weight / 10 + random.between(-6, 6)) * 10,
      weightUnit: 'gram',
    })
    // Length is measured at visits 0, 4, 8 and so on. Pictures belong to visits 1, 4, 7, whose
    // division by 3 gives the snapshots 0, 1, 2 without gaps.
    if (visit % 4 === 0) write(7, time, owner, { height: Math.round(height), heightUnit: 'mm' })
    if (visit % 3 === 1) {
      const picture = random.uuid()
      store.put('pictures', {
        id: picture,
        memberId: owner,
        sample: snapshotOf(baby, Math.floor(visit / 3)),
      })
      write(11, time + hour, owner, { picture })
    }
  }
}

/** A session from a pump whose battery was empty, so that its clock began anew. */
export function addInvalidSession(store: Store, random: Random, baby: Baby) {
  // The entry is dated in 2000, while createdAt, overridden here, says yesterday.
  createDiary(store, random, baby)(2, Date.parse('2000-01-01T00:20'), baby.memberId, {
    amountTotal: 90,
    amountTotalUnit: 'ml',
    durationTotal: 15 * 60,
    lastBreast: 3,
    createdAt: localTime(now() - day),
  })
}

/** The contractions of the night before a birth. */
export function addContractions(store: Store, random: Random, { memberId, birthday }: Baby) {
  // Seven pauses of at most 900 seconds follow the first contraction, so the last one comes by
  // 03:45, well before the ten o'clock from which addGrowth counts.
  let time = Date.parse(`${birthday}T02:00`)
  for (let number = 0; number < 8; number++) {
    // The first contraction has none before it, so its frequency is 0. The others hold the seconds
    // since the previous one.
    const frequency = number === 0 ? 0 : random.whole(240, 900)
    time += frequency * 1000
    const trackAt = localTime(time)
    // Stored directly, since createDiary would add a babyId and these entries are the mother's.
    store.put('trackings', {
      id: random.uuid(),
      trackingType: 1,
      isMother: true,
      memberId,
      trackAt,
      confirmed: false,
      quickTracking: false,
      remark: '',
      createdAt: trackAt,
      frequency,
      durationTotal: random.whole(35, 70),
      painLevel: random.whole(2, 5),
    })
  }
}

/** The last days of a baby: feeds day and night, and what comes between them. */
export function addCare(
  store: Store,
  random: Random,
  baby: Baby,
  days: number,
  helpers: readonly [string, ...string[]],
) {
  // The loop at the end walks forward through time and calls the helpers below. They share the
  // list of unused milk, which pump fills and giveBottle empties.
  const write = createDiary(store, random, baby)
  const mother = baby.memberId
  const stored: MilkContainer[] = []

  function breastfeed(time: number) {
    const [durationLeft, durationRight] = [random.whole(240, 1100), random.whole(0, 900)]
    write(1, time, mother, {
      durationLeft,
      durationRight,
      durationTotal: durationLeft + durationRight,
      lastBreast: durationRight > 0 ? 2 : 1,
      quickTracking: true,
      isBadSession: random.chance(0.03),
    })
  }

  /** The oldest milk in the freezer is used first. */
  function giveBottle(time: number, memberId: string) {
    // Containers are added in order of time, so the first is the oldest. With an empty freezer the
    // bottle gets a random amount and another feedType.
    const container = stored.shift()
    const amountTotal = container?.amount ?? random.whole(8, 14) * 10
    const bottle = write(3, time, memberId, {
      amountTotal,
      amountTotalUnit: 'ml',
      isBadSession: false,
      feedType: container ? 4 : 2,
      ...(container && { savedMilk: true }),
    })
    // The bottle had to be written first, because the container names its id in consumedBy. Now
    // the container is marked as used and the bottle is stored again with a copy of it.
    if (!container) return
    const used = { isConsumed: true, consumedBy: bottle.id, consumedAt: bottle.trackAt }
    const inventory = { ...container, ...used, isSync: true, userId: '', isDeleted: false }
    store.put('milkContainers', { ...container, ...used })
    store.put('trackings', { ...bottle, inventory })
  }

  // Counts up to the first number that no unused container has: with 7 and 8 in use, 7 becomes 9.
  // The result may pass 40, and a number is free again once its milk is used.
  function freeNumber(from: number): number {
    return stored.some(({ number }) => number === from) ? freeNumber(from + 1) : from
  }

  function pump(time: number) {
    const [amountLeft, amountRight] = [random.whole(4, 8) * 10, random.whole(4, 8) * 10]
    const durationTotal = random.whole(14, 24) * 60
    const session = write(2, time, mother, {
      amountLeft,
      amountRight,
      amountTotal: amountLeft + amountRight,
      amountLeftUnit: 'ml',
      amountRightUnit: 'ml',
      amountTotalUnit: 'ml',
      durationTotal,
      durationLeft: durationTotal / 2,
      durationRight: durationTotal / 2,
      lastBreast: 3,
      quickTracking: true,
      savedMilk: true,
    })
    const container: MilkContainer = {
      id: random.uuid(),
      trackingMethod: 1,
      trackAt: session.trackAt,
      memberId: mother,
      familyId: mother,
      location: 2,
      tray: random.whole(1, 3),
      containerType: 2,
      number: freeNumber(random.whole(1, 40)),
      amount: amountLeft + amountRight,
      unit: 'ml',
      createdFrom: session.id,
      isConsumed: false,
      consumedBy: '',
      consumedAt: '',
      isExpired: false,
      expireAt: localTime(time + 182 * day),
      movedAt: '',
    }
    // Session and container point at each other: the container has the session's id in
    // createdFrom, and the session is stored a second time with the container in it.
    const inventory = { ...container, isSync: true, userId: '', isDeleted: false }
    store.put('milkContainers', container)
    store.put('trackings', { ...session, inventory })
    stored.push(container)
  }

  // Feeds stop 20 minutes before now, and the checks against this end keep the other entries out
  // of the future too.
  const end = now() - 20 * minute
  let time = end - days * day
  while (time < end) {
    const clock = new Date(time).getHours()
    // Nights run from 21 to 6 o'clock in local time and belong to the mother. By day a name that
    // stands twice in helpers is picked more often.
    const isNight = clock < 6 || clock >= 21
    const helper = isNight ? mother : random.pick(helpers)
    if (helper === mother) breastfeed(time)
    else giveBottle(time, helper)

    const pause = (isNight ? random.between(2.8, 4.2) : random.between(2, 3.2)) * hour
    const changed = time + random.between(20, 35) * minute
    // A feed at 12:00 with a pause of 150 minutes may bring a change at 12:30, sleep from 13:10
    // and waking at 14:20, ten minutes before the next feed. That sleep is stored as 4200 seconds.
    const asleep = changed + random.between(10, isNight ? 20 : 60) * minute
    const awake = time + pause - random.between(5, 15) * minute
    if (changed < end && random.chance(0.85)) {
      write(4, changed, helper, { batchType: random.pick([1, 1, 2, 3]) })
    }
    // A sleep is written only once it is over, and not when 15 minutes or less remain for it.
    if (awake < end && awake - asleep > 15 * minute) {
      write(5, asleep, helper, { durationTotal: Math.round((awake - asleep) / 1000) })
    }
    if (changed < end && !isNight && random.chance(0.35)) pump(changed + 5 * minute)
    time += pause
  }
}
