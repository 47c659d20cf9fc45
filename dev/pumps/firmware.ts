/** What both families have in common over Bluetooth. */
import { pumpIdentifiers } from '#/shell/constants/pumpIdentifiers'

import { isCalyra } from './models'
import { type Pump, type PumpChange } from './Pump'

/** What a phone can do with one characteristic. A function throws to refuse. */
export interface Attribute {
  read?(): Buffer
  write?(value: Buffer): void
  /** It can be subscribed to; this is called when that has happened. */
  subscribed?(): void
}

/** By service, then by characteristic; UUIDs as `plainUuid` writes them. */
export type Services = Record<string, Record<string, Attribute>>

/** A pump's side of one connection. */
export interface Firmware {
  services: Services
  changed(change: PumpChange): void
}

/** Sends a value, if the phone has subscribed to that characteristic. */
export type Notify = (uuid: string, value: Buffer) => void

const olderPairingService = '2e0f0000-1893-474e-b1de-00001ade3e00'

export function advertisement(pump: Pump) {
  const { model, address } = pump
  const id = isCalyra(model) ? address : Buffer.from(address).reverse()
  return {
    service: model.recordGroup ? 'fee7' : olderPairingService,
    // The company identifier that is kept for tests, and three bytes that the app doesn't read.
    manufacturerData: Buffer.of(0xff, 0xff, 0x01, 0x00, model.number, ...id).toString('base64'),
  }
}

export function deviceInformation({ model, pumpId }: Pump): Services {
  const text = (value: string) => ({ read: () => Buffer.from(value, 'latin1') })
  return {
    '180a': {
      '2a24': text(`M-10${model.number}`),
      '2a25': text(`SN${pumpId.slice(-6).toUpperCase()}`),
      '2a26': text('2.4.1'),
      '2a27': text('B'),
      '2a28': text('1.8.0'),
    },
  }
}

/** Every pump outside the Calyra family has it. */
export function pairingService(confirmed: () => void): Services {
  const expected = Buffer.from(pumpIdentifiers.VERDANE_PAIRING_CONFIRMATION_MAGIC_NUMBER, 'hex')
  return {
    [olderPairingService]: {
      'f6710100-9faf-4449-b99b-00001ade3e00': {
        write(value) {
          if (!value.equals(expected)) throw new Error('Wrong pairing confirmation')
          confirmed()
        },
      },
    },
  }
}
