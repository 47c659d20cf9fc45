/** Tells from a connected pump's names which model it is, and so how to talk to it. */
import { type PumpVariant } from '#/state/home/pumpLink'

import { has, hasJoined } from '../catalogue/nameRules'

import { type Group, RecordGroup } from './protocols/ldcFrames'

export interface Model {
  variant: PumpVariant
  /** Its name in the analytics. */
  pumpType: string
  /** The older family has none. */
  group?: Group
}

const models = {
  unaro: { pumpType: 'unarohandsfree', group: RecordGroup.unaroBivra },
  bivra: { pumpType: 'bivra_handsfree', group: RecordGroup.unaroBivra },
  handsfree: { pumpType: 'hands-free', group: RecordGroup.pliva },
  pliva: { pumpType: 'calyra_pliva', group: RecordGroup.pliva },
  tavlohf: { pumpType: 'orrintavlo_handsfree', group: RecordGroup.tavlo },
  tavlo: { pumpType: 'orrin_tavlo', group: RecordGroup.tavlo },
  verdane: { pumpType: 'verdane' },
} as const

interface Names {
  advertised: string
  registered: string
  /** The variant that the pairing has chosen for this pump. */
  chosen: PumpVariant | null
}

function variantOf({ advertised, registered, chosen }: Names): keyof typeof models {
  const says = (word: string) => has(word)(advertised)
  const isHandsfree = hasJoined('calyrahands', 'tavlohands')(registered)
  if (says('unaro')) return 'unaro'
  if (says('bivra')) return 'bivra'
  if (says('calyra')) {
    return says('hands') || isHandsfree || chosen === 'handsfree' ? 'handsfree' : 'pliva'
  }
  if (says('tavlo')) return isHandsfree || chosen === 'tavlohf' ? 'tavlohf' : 'tavlo'
  return 'verdane'
}

export function classify(names: Names): Model {
  const variant = variantOf(names)
  return { variant, ...models[variant] }
}
