/** What the browser's Bluetooth and the simulated pumps on the local server say to each other. */
import { type Characteristic, type ScannedDevice } from './types'

export const socketPath = '/dev/bluetooth'

export type Call =
  | { call: 'scan'; services: readonly string[] }
  | { call: 'stopScan' }
  | { call: 'connect' | 'cancel'; id: string }
  | { call: 'read' | 'subscribe'; id: string; characteristic: Characteristic }
  | { call: 'write'; id: string; characteristic: Characteristic; value: number[] }

export type NumberedCall = Call & { number: number }

export interface Answer {
  error?: string
  name?: string | null
  value?: number[]
}

/** A `number` is that of the call which the message belongs to. */
export type Message =
  | ({ kind: 'answer'; number: number } & Answer)
  | { kind: 'notification'; number: number; value: number[] }
  | { kind: 'found'; number: number; device: ScannedDevice }
  | { kind: 'disconnected'; id: string }
