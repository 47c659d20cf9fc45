import { randomBytes } from 'node:crypto'

import { type Random } from './types'

export type { Random }

export const random: Random = { bytes: (count) => new Uint8Array(randomBytes(count)) }
