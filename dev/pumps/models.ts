/** The pumps that can be simulated, and what each tells about itself before anybody connects. */

export interface PumpModel {
  /** As advertised. The two Calyra models can't be told apart by it. */
  name: string
  label: string
  /** The last byte of its address. */
  number: number
  /** The byte that the newer family's record frames begin with; the older family has none. */
  recordGroup?: number
}

export const pumpModels = {
  Verdane: { name: 'Verdane', label: 'Verdane', number: 1 },
  CalyraPliva: { name: 'calyra', label: 'Calyra Pliva', number: 2, recordGroup: 0x83 },
  Handsfree: { name: 'calyra', label: 'Calyra Hands-free', number: 3, recordGroup: 0x83 },
  OrrinTavlo: { name: 'Orrin Tavlo', label: 'Orrin Tavlo', number: 4, recordGroup: 0x87 },
  OrrinTavloHF: {
    name: 'Orrin Tavlo',
    label: 'Orrin Tavlo Hands-free',
    number: 5,
    recordGroup: 0x87,
  },
  UnaroHandsfree: {
    name: 'Unaro Hands-free',
    label: 'Unaro Hands-free',
    number: 6,
    recordGroup: 0x86,
  },
  BivraHandsfree: {
    name: 'Bivra Hands-free',
    label: 'Bivra Hands-free',
    number: 7,
    recordGroup: 0x86,
  },
} satisfies Record<string, PumpModel>

export type ModelKey = keyof typeof pumpModels

export const isModelKey = (key: string): key is ModelKey => Object.hasOwn(pumpModels, key)

export const isCalyra = ({ name }: PumpModel) => name === 'calyra'
