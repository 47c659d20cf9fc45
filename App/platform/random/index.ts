import { getRandomBytes } from 'expo-crypto'

import { type Random } from './types'

export type { Random }

export const random: Random = { bytes: getRandomBytes }
