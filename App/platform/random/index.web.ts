import { type Random } from './types'

export type { Random }

export const random: Random = { bytes: (count) => crypto.getRandomValues(new Uint8Array(count)) }
