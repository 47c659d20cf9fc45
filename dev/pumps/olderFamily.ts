/** The older pump: a characteristic for each value. Numbers are big-endian, with two exceptions. */
import {
  type Attribute,
  deviceInformation,
  type Firmware,
  type Notify,
  pairingService,
} from './firmware'
import { type Pump, type StoredSession } from './Pump'

/**
 * Plays the pump's side of a connection for models without a record group. `values` ties each
 * characteristic to a function that encodes the pump's present value, and reads, subscriptions and
 * notifications all draw on it. These values are refused until the pairing has been confirmed on
 * this very connection. Changes of the pump arrive through `changed`, and stored sessions are sent
 * as notifications when a request for them is written.
 */
const uuid = (first: string) => `${first}-9faf-4449-b99b-00001ade3e00`

const stateCodes = { idle: 1, running: 3, paused: 4, ended: 5 }
const phaseCodes = { stimulation: 0, expression: 1 }
const rhythm = 1
const goalSeconds = 900

const bigEndian = (value: number, length: number) => {
  const bytes = Buffer.alloc(length)
  bytes.writeUIntBE(value, 0, length)
  return bytes
}

function storedRecord(session: StoredSession): Buffer {
  const { index, start, seconds, level, phase, isTimeInvalid } = session
  // Exactly 900 seconds complete the goal, 899 don't.
  const goalCompleted = seconds >= goalSeconds ? 1 << 5 : 0
  // 15 bytes in all. The level goes out as it is, from 1 to 9. The status of a completed session
  // with a valid time is 0x0021, sent as 21 00; with an invalid time it is 0x0221, sent as 21 02.
  return Buffer.concat([
    bigEndian(index, 2),
    bigEndian(start, 4),
    bigEndian(seconds, 2),
    Buffer.of(level, rhythm, phaseCodes[phase]),
    bigEndian(goalSeconds, 2),
    // The status word, little-endian; its low four bits say that the session is an ordinary one.
    bigEndian(1 | goalCompleted | (isTimeInvalid ? 1 << 9 : 0), 2).reverse(),
  ])
}

export function olderFirmware(pump: Pump, notify: Notify): Firmware {
  let isConfirmed = false

  const values = {
    timer: [uuid('6b180100'), () => bigEndian(pump.seconds, 2)],
    level: [uuid('6b180200'), () => Buffer.of(pump.level)],
    rhythm: [uuid('6b180300'), () => Buffer.of(rhythm)],
    phase: [uuid('6b180400'), () => Buffer.of(phaseCodes[pump.phase])],
    goal: [uuid('6b180600'), () => bigEndian(goalSeconds, 2)],
    index: [uuid('6b180800'), () => bigEndian(pump.currentIndex, 2)],
    state: [uuid('90700200'), () => Buffer.of(stateCodes[pump.state])],
    alert: [uuid('90700300'), () => Buffer.of(0)],
    power: [uuid('7ee20200'), () => Buffer.of(pump.isCharging ? 1 : 0)],
    hours: [uuid('bcd30200'), () => bigEndian(pump.hoursRun, 4).reverse()],
    battery: ['2a19', () => Buffer.of(pump.battery)],
  } as const
  type Value = keyof typeof values

  // Needs no check of the pairing: `notify` reaches only subscribers, and subscribing to a value
  // has been checked.
  const tell = (name: Value) => notify(values[name][0], values[name][1]())

  function checkConfirmed() {
    if (!isConfirmed) throw new Error('The pairing is not confirmed')
  }

  const readable = (...names: Value[]): Record<string, Attribute> =>
    Object.fromEntries(
      names.map((name) => {
        // The check comes first and throws, so an unconfirmed phone learns nothing. Subscribing
        // here only checks; the phone hears of the value at its next change.
        const read = () => (checkConfirmed(), values[name][1]())
        return [values[name][0], { read, subscribed: checkConfirmed }]
      }),
    )

  /** A value that can't be read is told to whoever subscribes. */
  const toldOnly = (name: Value): Record<string, Attribute> => ({
    [values[name][0]]: { subscribed: () => (checkConfirmed(), tell(name)) },
  })

  const records = uuid('4ed10200')

  function reportRecords(request: Buffer) {
    if (!/^010301.{8}$/.test(request.toString('hex'))) throw new Error('Unknown record request')
    for (const session of pump.sessions) {
      // The first index wanted fills the last four bytes: 01 03 01 00 00 00 05 gets the sessions
      // from index 5 on. Nothing marks the end of the list, and if no session fits, nothing is
      // sent.
      if (session.index >= request.readUInt32BE(3)) notify(records, storedRecord(session))
    }
  }

  function setClock(value: Buffer) {
    if (value.length !== 4) throw new Error('The clock takes four bytes')
    // Seconds since 1970, big-endian, where the newer family takes them little-endian.
    pump.setClock(value.readUInt32BE())
  }

  return {
    services: {
      ...deviceInformation(pump),
      ...pairingService(() => (isConfirmed = true)),
      [uuid('6b180000')]: readable('timer', 'level', 'rhythm', 'phase', 'goal', 'index'),
      [uuid('90700000')]: readable('state', 'alert'),
      [uuid('7ee20000')]: toldOnly('power'),
      '180f': readable('battery'),
      [uuid('bcd30000')]: { [uuid('bcd30100')]: { write: setClock }, ...toldOnly('hours') },
      [uuid('4ed10000')]: {
        [uuid('4ed10100')]: { write: reportRecords },
        [records]: { subscribed() {} },
      },
    },
    changed(change) {
      if (change === 'reach') return
      // Zero is none of the `stateCodes`. It is sent directly because the pump still has its
      // former state at this moment.
      if (change === 'switchOff') return notify(values.state[0], Buffer.of(0))
      // The pump sets its seconds back to 0 without telling, so a new session's index and timer
      // are told here, ahead of its state.
      if (change === 'state' && pump.state === 'running' && pump.seconds === 0) {
        tell('index')
        tell('timer')
      }
      tell(change)
      // Plugging in the charger is told as a `battery` change only, so the power has to go along
      // with it.
      if (change === 'battery') tell('power')
    },
  }
}
