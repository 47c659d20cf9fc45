/** Tells from a connected pump's names which model it is, and so how to talk to it. */
import { type LinkedVariant, type PumpVariant } from '#/state/home/pumpLink'

import { analyticsTypes } from '../catalogue/analyticsTypes'
import { has, hasJoined } from '../catalogue/nameRules'

import { type Group, RecordGroup } from './protocols/ldcFrames'

export interface Model {
  variant: LinkedVariant
  /** Its name in the analytics. */
  pumpType: string
  /** The older family has none. */
  group?: Group
}

const groups: Record<LinkedVariant, Group | undefined> = {
  unaro: RecordGroup.unaroBivra,
  bivra: RecordGroup.unaroBivra,
  handsfree: RecordGroup.pliva,
  pliva: RecordGroup.pliva,
  tavlohf: RecordGroup.tavlo,
  tavlo: RecordGroup.tavlo,
  verdane: undefined,
}

interface Names {
  advertised: string
  registered: string
  /** The variant that the pairing has chosen for this pump. */
  chosen: PumpVariant | null
}

function variantOf({ advertised, registered, chosen }: Names): LinkedVariant {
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
  return { variant, pumpType: analyticsTypes[variant], group: groups[variant] }
}
