import { type NappyKind } from '#/Images/nappies'
import { type Routes } from '#/shell/navigation'

/** As the entry holds them. */
export const batchTypes: Readonly<Record<NappyKind, number>> = { pee: 1, poo: 2, both: 3 }

/** What the voice assistant heard goes over what a notification is about. */
export function kindOf(parameters: Routes['NappyTrackingScreen']): NappyKind {
  const kind = parameters?.type ?? parameters?.diaper
  return kind === 'poo' || kind === 'both' ? kind : 'pee'
}
