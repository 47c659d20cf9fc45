import { type NappyKind } from '#/Images/nappies'
import { type Routes } from '#/shell/navigation'

/** What the voice assistant heard goes over what a notification is about. */
export function kindOf(parameters: Routes['NappyTrackingScreen']): NappyKind {
  const kind = parameters?.type ?? parameters?.diaper
  return kind === 'poo' || kind === 'both' ? kind : 'pee'
}
