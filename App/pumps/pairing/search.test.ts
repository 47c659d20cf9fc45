/*
 * Checks which advertisements count as a pump of the chosen model, what record they yield, and
 * when a search ends. The searches run against a hand-made radio and fake timers: a test turns the
 * adapter on, lets pumps advertise and moves the clock, then looks at what was handed over.
 */
import { type AdapterState, type ScannedDevice } from '#/platform/bluetooth'

import { advertisedRecord, asFoundPump, variantOf } from './pairingRules'
import { searchPumps } from './search'

/**
 * The local name follows the name unless a test passes its own. A null stays null, since a default
 * replaces only undefined.
 */
const device = (name: string | null, id = 'a', localName = name): ScannedDevice => ({
  id,
  name,
  localName,
  manufacturerData: btoa('\0\0\0\0\0\x01\x02\x03\x04\x05\x06'),
})

// All rows share the same manufacturer data, whose last six bytes are 1 to 6. A Calyra's id reads
// them forwards, the others' backwards.
test.each<[model: string, advertised: string, name: string, pumpId: string, variant?: string]>([
  ['CalyraPliva', 'calyra', 'Calyra Pliva', '010203040506', 'pliva'],
  ['Handsfree', 'calyra', 'Calyra Hands-free', '010203040506', 'handsfree'],
  ['OrrinTavlo', 'Orrin Tavlo', 'Orrin Tavlo', '060504030201', 'tavlo'],
  ['OrrinTavloHF', 'Orrin Tavlo', 'Orrin Tavlo Hands-free', '060504030201', 'tavlohf'],
  ['UnaroHandsfree', 'Unaro Hands-free', 'Unaro Hands-free', '060504030201', undefined],
  ['Verdane', 'VERDANE 12', 'VERDANE 12', '060504030201', undefined],
])('%s advertising "%s" is registered as "%s"', (model, advertised, name, pumpId, variant) => {
  expect(advertisedRecord(asFoundPump(device(advertised), model)!)).toMatchObject({ name, pumpId })
  expect(variantOf(name)).toBe(variant)
})

// The last device has a Calyra's name but no local name, so the name alone is not enough.
test.each([device('unaro'), device(null), device(' '), device('calyra', 'a', null)])(
  'a search for a Calyra Pliva passes over %j',
  (other) => expect(asFoundPump(other, 'CalyraPliva')).toBeUndefined(),
)

describe('a search', () => {
  beforeEach(() => jest.useFakeTimers())
  afterEach(() => jest.useRealTimers())

  function start(state: AdapterState = 'PoweredOn') {
    const radio = {
      report: undefined as ((error: null, found: ScannedDevice) => void) | undefined,
      turn: (_state: AdapterState) => {},
    }
    const onEnd = jest.fn()
    const cancel = searchPumps(
      {
        onStateChange(listener) {
          radio.turn = listener
          // Reports the state at once, while `searchPumps` is still subscribing, so a scan can
          // start before `start` returns.
          listener(state)
          return () => {}
        },
        startDeviceScan: (_services, listener) => void (radio.report = listener),
        stopDeviceScan: () => (radio.report = undefined),
      },
      'Verdane',
      (pumps) => onEnd(pumps.map(({ id }) => id)),
    )
    const advertise = (id: string) => radio.report?.(null, device('Verdane', id))
    return { radio, onEnd, cancel, advertise }
  }

  test('hands over once, with every pump that answered, though they share a name', () => {
    const { radio, onEnd, advertise } = start()
    advertise('a')
    // The first answer came at 0 ms, below 1800, so the others have 2000 ms. A pump at 1999 is
    // still in time.
    jest.advanceTimersByTime(1999)
    advertise('b')
    // Answers are kept by id, so a repeated one adds no second entry.
    advertise('a')
    expect(onEnd).not.toHaveBeenCalled()
    jest.runAllTimers()
    expect(onEnd.mock.calls).toEqual([[['a', 'b']]])
    expect(radio.report).toBeUndefined()
  })

  test('a pump found at the last moment is handed over a second later', () => {
    const { onEnd, advertise } = start()
    // At 11,500 ms the first answer replaces the 11,520 limit with a wait of 1000, so the end
    // comes at 12,500.
    jest.advanceTimersByTime(11_500)
    advertise('a')
    jest.advanceTimersByTime(1000)
    expect(onEnd.mock.calls).toEqual([[['a']]])
  })

  test('hands over nothing after the user has left', () => {
    const { radio, onEnd, cancel, advertise } = start()
    advertise('a')
    cancel()
    jest.runAllTimers()
    expect(onEnd).not.toHaveBeenCalled()
    expect(radio.report).toBeUndefined()
  })

  test('scans only once Bluetooth is on, and ends by itself', () => {
    const { radio, onEnd } = start('PoweredOff')
    expect(radio.report).toBeUndefined()
    radio.turn('PoweredOn')
    expect(radio.report).toBeDefined()
    // The limit counts from the call of `searchPumps`, not from the start of the scan.
    jest.advanceTimersByTime(11_520)
    expect(onEnd.mock.calls).toEqual([[[]]])
  })
})
