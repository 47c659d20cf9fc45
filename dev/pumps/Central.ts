/** One phone's Bluetooth among simulated pumps: the contract that the app knows, and ways to upset it. */
import {
  type AdapterState,
  type BluetoothManager,
  type ScannedDevice,
} from '#/platform/bluetooth/types'
import { plainUuid } from '#/platform/bluetooth/uuid'
import { type OperatingSystem } from '#/platform/os/types'

import { Connection } from './Connection'
import { advertisement } from './firmware'
import { type Pump } from './Pump'

/**
 * Plays one phone's Bluetooth over `Pump` objects that several phones may share. A scan reports
 * pumps through `look`, `connect` opens a `Connection` to one of them, and all that is sent goes
 * through `carry`, where `onStep` can interfere. `taken` and `scanning` belong to the module, not
 * to an instance: a pump that one phone holds is hidden from the others, and their scans look
 * again once it is free. After `kill` nothing that is still on its way arrives.
 */
interface Scan {
  services: string[]
  reported: Set<Pump>
  listener: (error: null, device: ScannedDevice) => void
}

/** A pump takes one phone at a time, and doesn't advertise meanwhile. */
const taken = new WeakSet<Pump>()
/** Every phone that is scanning looks again when a pump becomes free. */
const scanning = new Set<() => void>()

export const isTaken = (pump: Pump) => taken.has(pump)

const isAdvertising = (pump: Pump) => pump.isOn && pump.isInRange && !taken.has(pump)

export class Central implements BluetoothManager {
  /** Hears of everything that crosses the air, just before it arrives: the moment to break something. */
  onStep?: (what: string) => void
  private adapter: AdapterState = 'PoweredOn'
  private scan?: Scan
  private isKilled = false
  private readonly connections = new Map<string, Connection>()
  private readonly stateListeners = new Set<(state: AdapterState) => void>()
  private readonly lossListeners = new Set<(id: string) => void>()
  private readonly stopFollowing: (() => void)[]

  constructor(
    private readonly pumps: readonly Pump[],
    private readonly os: OperatingSystem = 'android',
  ) {
    // Of a pump's own changes only `reach` can make it start advertising, so the others need no
    // new look.
    this.stopFollowing = pumps.map((pump) =>
      pump.onChange((change) => change === 'reach' && this.look()),
    )
  }

  /** iOS hides a device's address behind an identifier. */
  idOf(pump: Pump): string {
    // `reverse` works in place, so it gets a copy; otherwise each call would turn the pump's own
    // address around. The address c4a15e200001 gives an identifier that ends in 0100205EA1C4.
    return this.os === 'ios'
      ? `5C1D0A7E-93B4-4F60-8E21-${Buffer.from(pump.address).reverse().toString('hex').toUpperCase()}`
      : pump.addressText
  }

  setAdapter(state: AdapterState): void {
    this.adapter = state
    // The scan and the connections are gone before any listener hears of the state, and neither
    // comes back with `PoweredOn`.
    if (state !== 'PoweredOn') this.dropAll()
    for (const listener of [...this.stateListeners]) listener(state)
  }

  /** The app's process has ended: its connections go, and it never hears anything again. */
  kill(): void {
    // The losses that `dropAll` causes are told a moment later, when the emptied listeners leave
    // nobody to hear them.
    this.isKilled = true
    this.stateListeners.clear()
    this.lossListeners.clear()
    this.stopFollowing.forEach((stop) => stop())
    this.dropAll()
  }

  async state() {
    return this.adapter
  }

  onStateChange(listener: (state: AdapterState) => void) {
    this.stateListeners.add(listener)
    // The present state is told once after the call has returned, unless the listener has been
    // removed by then.
    void Promise.resolve().then(() => this.stateListeners.has(listener) && listener(this.adapter))
    return () => void this.stateListeners.delete(listener)
  }

  async requestEnable() {
    if (this.os === 'ios') throw new Error('Not supported')
    this.setAdapter('PoweredOn')
  }

  startDeviceScan(services: readonly string[], listener: Scan['listener']) {
    // A scan that can't start is ignored without an error. One that starts replaces the scan
    // before it, and reports every pump afresh.
    if (this.adapter !== 'PoweredOn' || this.isKilled) return
    this.scan = { services: services.map(plainUuid), reported: new Set(), listener }
    scanning.add(this.look)
    this.look()
  }

  stopDeviceScan() {
    this.scan = undefined
    scanning.delete(this.look)
  }

  async connect(id: string) {
    await this.carry('connect')
    const connection = this.connections.get(id) ?? this.open(id)
    await this.carry('services')
    // The connection may have been closed, or closed and replaced, while the services were on
    // their way.
    if (this.connections.get(id) !== connection) throw new Error('The device has disconnected')
    return connection
  }

  async isConnected(id: string) {
    return this.connections.has(id)
  }

  async cancelConnection(id: string) {
    this.connections.get(id)?.close()
  }

  onDisconnect(listener: (id: string) => void) {
    this.lossListeners.add(listener)
    return () => void this.lossListeners.delete(listener)
  }

  /**
   * `onStep` may itself kill the phone, hence the second look at `isKilled`. A killed phone's
   * promise stays pending for good: it neither resolves nor rejects.
   */
  private readonly carry = async (what: string) => {
    await Promise.resolve()
    if (!this.isKilled) this.onStep?.(what)
    if (this.isKilled) await new Promise(() => {})
  }

  private readonly look = () => {
    const { scan } = this
    if (!scan) return
    for (const pump of this.pumps.filter(isAdvertising)) {
      const { service, manufacturerData } = advertisement(pump)
      if (scan.reported.has(pump) || !scan.services.includes(service)) continue
      // Marked before the advertisement travels, or another look in the meantime would report the
      // pump twice. It stays marked for the rest of the scan, even if the pump goes and comes
      // back.
      scan.reported.add(pump)
      const { name } = pump.model
      const device = { id: this.idOf(pump), name, localName: name, manufacturerData }
      void this.carry('advertisement').then(() => this.scan === scan && scan.listener(null, device))
    }
  }

  private open(id: string): Connection {
    const pump = this.pumps.find((candidate) => this.idOf(candidate) === id)
    if (this.adapter !== 'PoweredOn' || !pump || !isAdvertising(pump)) {
      throw new Error('The device did not answer')
    }
    // The pump must leave `taken` before the scans look again, or they would still pass over it.
    const connection = new Connection(id, pump, this.carry, () => {
      this.connections.delete(id)
      taken.delete(pump)
      void Promise.resolve().then(() => [...this.lossListeners].forEach((tell) => tell(id)))
      scanning.forEach((look) => look())
    })
    taken.add(pump)
    this.connections.set(id, connection)
    return connection
  }

  private dropAll() {
    // The scan ends first, so that it doesn't report the pumps that the closing connections set
    // free.
    this.stopDeviceScan()
    for (const connection of [...this.connections.values()]) connection.close()
  }
}
