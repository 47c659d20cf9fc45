/**
 * The newer pumps: commands come in on one characteristic, frames go out on another. A frame begins
 * with a class and an id; numbers are little-endian, except for the index in a record request.
 */
import { createHash } from 'node:crypto'

import { pumpIdentifiers } from '#/shell/constants/pumpIdentifiers'

import { deviceInformation, type Firmware, type Notify, pairingService } from './firmware'
import { isCalyra } from './models'
import { type Pump, type StoredSession } from './Pump'

/**
 * Plays the pump's side of a connection for models that have a record group. Until the right
 * access frame has been written, `obey` takes every write for an attempt at it and `send` stays
 * silent. Access brings a round of all present values; after that `changed` passes on what happens
 * to the pump, and record requests are answered from its memory. `hasAccess` lives as long as one
 * connection, so the next one has to ask again.
 */
const uuid = (first: string) => `${first}-ad0f-4013-9374-00001ade3e00`
const [service, downstream, upstream] = [uuid('00000000'), uuid('00000002'), uuid('00000003')]

const stateCodes = { idle: 0, running: 1, paused: 2, ended: 3 }
const phaseCodes = { stimulation: 0xff, expression: 0x00 }

/**
 * 300 in two bytes becomes 2c 01. A value that doesn't fit the length throws.
 */
const littleEndian = (value: number, length: number) => {
  const bytes = Buffer.alloc(length)
  bytes.writeUIntLE(value, 0, length)
  return bytes
}

function accessFrame({ addressText }: Pump): Buffer {
  const { PUMP_ACCESS_HEADER, PUMP_ACCESS_SUFFIX, PUMP_ACCESS_ORDER } = pumpIdentifiers
  const digest = createHash('md5')
    .update(addressText + PUMP_ACCESS_SUFFIX)
    .digest()
  // Each hexadecimal digit of the order names a place in the 16 bytes of the digest: the digit `a`
  // draws byte 10.
  const drawn = [...PUMP_ACCESS_ORDER].map((place) => digest.readUInt8(parseInt(place, 16)))
  return Buffer.of(...Buffer.from(PUMP_ACCESS_HEADER, 'hex'), ...drawn)
}

/**
 * Always 20 bytes; those that are not set stay zero. Levels count from 0 on the air, so level 3 in
 * the stimulation phase is written as 02 ff.
 */
function recordFrame(group: number, session: StoredSession): Buffer {
  const frame = Buffer.alloc(20)
  frame.set([group, 0x11])
  frame.writeUInt16LE(session.index, 2)
  frame.writeUInt32LE(session.start, 4)
  frame.writeUInt16LE(session.seconds, 8)
  frame.set([session.level - 1, phaseCodes[session.phase]], 10)
  // The first status word: an ordinary session.
  frame.writeUInt16LE(1, 14)
  frame.writeUInt16LE(session.isTimeInvalid ? 1 << 11 : 0, 16)
  return frame
}

export function newerFirmware(pump: Pump, group: number, notify: Notify): Firmware {
  let hasAccess = false
  const send = (...bytes: number[]) => hasAccess && notify(upstream, Buffer.from(bytes))

  const tell = {
    state: () => send(0x81, 0x03, stateCodes[pump.state]),
    // 900 seconds go out as 81 0a 00 84 03.
    timer: () => send(0x81, 0x0a, 0x00, ...littleEndian(pump.seconds, 2)),
    level: () => send(0x81, 0x09, pump.level - 1),
    phase: () => send(0x81, 0x07, phaseCodes[pump.phase]),
    battery: () => send(0x00, 0x0a, pump.isCharging ? 4 : 1, pump.battery),
    hours: () => send(0x00, 0x04, ...littleEndian(pump.hoursRun, 4)),
    index: (isJustStored: boolean) =>
      send(group, 0x17, ...littleEndian(pump.currentIndex, 2), isJustStored ? 1 : 0),
  }

  function grantAccess(frame: Buffer) {
    if (!frame.equals(accessFrame(pump))) throw new Error('Wrong access frame')
    // Must come before the values below, which `send` would otherwise hold back.
    hasAccess = true
    tell.battery()
    tell.hours()
    tell.index(false)
    tell.level()
    tell.phase()
    // Also that of the last session.
    tell.timer()
    tell.state()
  }

  function requestedSessions(command: Buffer): StoredSession[] {
    const request = command.subarray(2).toString('hex')
    if (request === '01060000') return pump.sessions.slice(-1)
    if (!/^0103000000.{4}$/.test(request)) throw new Error('Unknown record request')
    // The first index wanted is in the last two bytes, big-endian: a request that ends in 00 05
    // gets the sessions from index 5 on, that one included.
    return pump.sessions.filter(({ index }) => index >= command.readUInt16BE(7))
  }

  function obey(command: Buffer) {
    if (!hasAccess) return grantAccess(command)
    // The access frame may come again later; all values are then sent once more.
    if (command.equals(accessFrame(pump))) return grantAccess(command)
    const [commandGroup, id] = command
    if (commandGroup !== group) throw new Error('A command for another model')
    if (id === 0x09 && command.length === 6) return pump.setClock(command.readUInt32LE(2))
    if (id !== 0x10) throw new Error('Unknown command')
    for (const session of requestedSessions(command)) send(...recordFrame(group, session))
    // Closes the list, and goes out alone when no session fits the request.
    send(group, 0x10, 0x06, 0x00, 0x01, 0x01)
  }

  return {
    services: {
      ...deviceInformation(pump),
      ...(isCalyra(pump.model) ? {} : pairingService(() => (pump.confirmations += 1))),
      [service]: { [downstream]: { write: obey }, [upstream]: { subscribed() {} } },
    },
    changed(change) {
      if (change === 'reach' || change === 'switchOff') return
      tell[change]()
      if (change !== 'state') return
      // A session that goes on after a pause has seconds already, and doesn't announce its index
      // again.
      if (pump.state === 'running' && pump.seconds === 0) tell.index(false)
      // The pump stores a session before it enters `ended`, so the current index is already that
      // of the stored one.
      if (pump.state === 'ended') tell.index(true)
    },
  }
}
