/*
 * Checks which phase pumpPhase derives from two successive readings of a pump, for both families.
 * Each row gives the readings as short tuples, which are put into the store's shape and go through
 * pumpValues before the comparison.
 */
import { pumpPhase, pumpValues } from './sessionRules'

type Values = [deviceState: number, timer: number, pumpLevel?: number]

/**
 * The level stays 1 unless a row names another, so [1, 5] to [1, 5, 2] changes the level alone.
 */
const newer = ([deviceState, timer, pumpLevel = 1]: Values) => ({ deviceState, timer, pumpLevel })

// The timer counts only while the state is the running one: from [3, 5] to [5, 6] it advances, yet
// the result is a stop.
test.each<[string, string, Values, Values, string | undefined]>([
  ['pliva', 'a second passes', [1, 4], [1, 5], 'start'],
  ['pliva', 'only the level changes', [1, 5], [1, 5, 2], undefined],
  ['pliva', 'it pauses', [1, 5], [2, 5], 'pause'],
  ['pliva', 'it stays paused', [2, 5], [2, 5], undefined],
  ['pliva', 'it ends', [1, 5], [3, 5], undefined],
  ['pliva', 'it is idle again', [3, 5], [0, 0], 'stop'],
  ['verdane', 'a second passes', [3, 4], [3, 5], 'start'],
  ['verdane', 'it pauses', [3, 5], [4, 5], 'pause'],
  ['verdane', 'it ends', [3, 5], [5, 5], 'stop'],
  ['verdane', 'it ends as a second passes', [3, 5], [5, 6], 'stop'],
])('%s: %s', (name, _, before, after, phase) => {
  // The other family's values are left over from a session that was running.
  const values = (now: Values) =>
    pumpValues(
      name === 'pliva'
        ? { plivaData: newer(now), verdaneData: { deviceState: '3', timer: '9' } }
        : {
            plivaData: newer([1, 9]),
            verdaneData: { deviceState: `${now[0]}`, timer: `${now[1]}`, pumpLevel: '1' },
          },
    )
  expect(pumpPhase(values(before), values(after), name)).toBe(phase)
})
