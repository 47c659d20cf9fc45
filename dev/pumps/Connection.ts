/** One connection between a phone and a pump. Nothing arrives within the call that sends it. */
import { type Characteristic, type ConnectedDevice } from '#/platform/bluetooth/types'
import { plainUuid } from '#/platform/bluetooth/uuid'

import { type Firmware } from './firmware'
import { newerFirmware } from './newerFamily'
import { olderFirmware } from './olderFamily'
import { type Pump } from './Pump'

/**
 * Joins one phone's calls to the `Firmware` of one pump. A request crosses the air through
 * `carry`, finds its attribute among the firmware's services, and for a read or a write an answer
 * crosses back. Notifications go the other way, from the firmware to the listeners kept by
 * characteristic. Once the connection is closed, requests fail and notifications are dropped.
 */
type Listener = (value: Uint8Array) => void

/** Carries something through the air; resolves when it has arrived. */
export type Carry = (what: string) => Promise<void>

const hex = (value: Uint8Array) => Buffer.from(value).toString('hex')

export class Connection implements ConnectedDevice {
  readonly name: string
  private isOpen = true
  private readonly firmware: Firmware
  private readonly listeners = new Map<string, Set<Listener>>()
  private readonly stopFollowing: () => void

  constructor(
    readonly id: string,
    readonly pump: Pump,
    private readonly carry: Carry,
    private readonly closed: () => void,
  ) {
    const { name, recordGroup } = pump.model
    const notify = (uuid: string, value: Buffer) => void this.notify(uuid, value)
    this.name = name
    // The record group decides the family: a pump with 0x83 gets the newer firmware, one without a
    // group the older.
    this.firmware = recordGroup
      ? newerFirmware(pump, recordGroup, notify)
      : olderFirmware(pump, notify)
    this.stopFollowing = pump.onChange((change) => {
      // The firmware hears of the change before the connection may close. What it sends at
      // `switchOff` sets out ahead of the `switch-off` step, and so arrives before the end.
      this.firmware.changed(change)
      if (!pump.isInRange) this.close()
      // A pump that is switched off gets its last words out.
      else if (!pump.isOn) void carry('switch-off').then(() => this.close())
    })
  }

  close(): void {
    // A second run of `closed` would free the pump although another phone may have taken it since.
    if (!this.isOpen) return
    this.isOpen = false
    this.stopFollowing()
    this.closed()
  }

  async read(characteristic: Characteristic): Promise<Uint8Array> {
    const { read } = await this.reach('read', characteristic)
    if (!read) throw new Error('This characteristic can not be read')
    // The value is the one at the moment the request arrives; a change during the way back isn't
    // in it.
    const value = read()
    await this.cross(`value ${hex(value)}`)
    return Uint8Array.from(value)
  }

  async write(characteristic: Characteristic, value: Uint8Array): Promise<void> {
    const { write } = await this.reach(`write ${hex(value)} to`, characteristic)
    if (!write || value.length > 20) throw new Error('This value can not be written')
    // The pump obeys before the acknowledgement travels. If the connection is lost in between, the
    // write fails although it has taken effect.
    write(Buffer.from(value))
    await this.cross('acknowledgement')
  }

  async subscribe(characteristic: Characteristic, listener: Listener): Promise<() => void> {
    const { subscribed } = await this.reach('subscribe to', characteristic)
    if (!subscribed) throw new Error('This characteristic does not notify')
    const uuid = plainUuid(characteristic.uuid)
    const listeners = this.listeners.get(uuid) ?? new Set()
    // The listener is in place before `subscribed` runs, because the firmware may send a value
    // from within that call and `notify` drops what nobody listens to.
    this.listeners.set(uuid, listeners.add(listener))
    try {
      subscribed()
    } catch (refusal) {
      listeners.delete(listener)
      throw refusal
    }
    return () => void listeners.delete(listener)
  }

  private async cross(what: string) {
    // Checked on both sides of the journey, since the connection can close while something is on
    // its way.
    if (this.isOpen) await this.carry(what)
    if (!this.isOpen) throw new Error('The device has disconnected')
  }

  private async reach(what: string, { service, uuid }: Characteristic) {
    await this.cross(`${what} ${plainUuid(uuid).slice(0, 8)}`)
    const attribute = this.firmware.services[plainUuid(service)]?.[plainUuid(uuid)]
    if (!attribute) throw new Error(`The service ${service} has no characteristic ${uuid}`)
    return attribute
  }

  private async notify(uuid: string, value: Buffer) {
    const listeners = this.listeners.get(uuid)
    if (!listeners?.size || !this.isOpen) return
    await this.carry(`notification ${hex(value)} of ${uuid.slice(0, 8)}`)
    // Those who listen on arrival get the value, each as a copy of its own.
    if (this.isOpen) for (const listener of [...listeners]) listener(Uint8Array.from(value))
  }
}
