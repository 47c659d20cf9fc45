/** What a spoken command leads to. */
import { type TextKey } from '#/i18n'
import { type RouteName, type Routes } from '#/shell/navigation'

export interface Refusal {
  refusal: TextKey
  advice?: TextKey
}

export type Destination = { [Name in RouteName]: { name: Name; params: Routes[Name] } }[RouteName]

export interface Plan {
  /** The screen that does the rest. */
  open?: Destination
  /** The stopwatch command for that screen. */
  ongoing?: `${'sleep' | 'pumping'}/${'start' | 'stop'}`
  /** Entries of the key-value store, which the end of the session resets. Null removes one. */
  notes?: Record<string, string | null>
}

export type Outcome = Refusal | Plan

export const noSession: Refusal = { refusal: 'voice_command.pause_no_session_title' }

/** The command is about the selected baby, so the screen doesn't ask for one. */
export const byVoice = { isSiriNameReturned: true } as const
