/**
 * What is entered about pumping sessions. Each session has a form of its own: the one that is timed by
 * hand is `manualDataFromPumping`, and a session that was seen on a pump has its `form`.
 */
import { handlersFor, takes } from '../slice'

import { type BabiesState } from './babies'

/** What the user has entered. What she has left alone is missing. */
export interface PumpingFormData {
  amountTotal?: number
  amountTotalUnit?: string
  amountLeft?: number
  amountLeftUnit?: string
  amountRight?: number
  amountRightUnit?: string
  note?: string
  isBadSession?: boolean
  /** 1 left, 2 right, 3 both. */
  lastBreast?: number
  /** The picture waits for its upload under this id; "" once it was removed. */
  pictureId?: string
  /** The milk goes into the milk store. */
  inventory?: { containerType?: number; location?: number; number?: string; trayNumber?: string }
  /** Whom a session on a pump is about. The stopwatch notes this itself. */
  babyId?: string
}

/** What a pump shows of its session. */
export interface SeenOnPump {
  /** Seconds. */
  duration: number
  level: number
  /** 0 stimulation, 1 expression. */
  phase: number
  /** Only the older family has one. */
  pattern?: number
}

/** A session as the phone has seen it last. It outlasts the connection and the app. */
export interface PumpSession extends SeenOnPump {
  id: string
  pumpId: string
  /** Seconds since 1970, by the phone's clock. */
  start: number
  /** The same for its end, if the phone was there. Without it the pauses are unknown. */
  end?: number
  /** When she was last in its form, in milliseconds. */
  usedAt?: number
  /** The index of its record, once that is known. */
  index?: number
  form: PumpingFormData
  /** The session is saved. What is in its form by now was entered later, and is to correct this entry. */
  entryId?: string
}

/** Without a form, it is about the selected baby. */
type NewPumpSession = Omit<PumpSession, 'form'> & Partial<Pick<PumpSession, 'form'>>

export interface PumpSessionsState {
  manualDataFromPumping: PumpingFormData | null
  /** In the order in which they began. */
  pumpSessions: PumpSession[]
  /** The unsaved sessions of accounts that will use this phone again, by user name. */
  sessionsOfOthers: Partial<Record<string, PumpSession[]>>
}

export const pumpSessionActions = {
  pumpingManualData: takes<{ manualDataFromPumping: PumpingFormData | null }>()(
    'manualDataFromPumping',
  ),
  beginPumpSession: takes<{ session: NewPumpSession }>()('session'),
  changePumpSession: takes<{ id: string; changes: Partial<PumpSession> }>()('id', 'changes'),
  /** The entry has what the form said when it was `taken`. */
  pumpSessionSaved: takes<{ id: string; entryId: string; taken: PumpingFormData }>()(
    'id',
    'entryId',
    'taken',
  ),
  forgetPumpSession: takes<{ id: string }>()('id'),
  setPumpSessionsAside: takes<{ account: string }>()('account'),
  bringPumpSessionsBack: takes<{ account: string }>()('account'),
}

/** What has been entered since the form was taken. An amount keeps its unit. */
function enteredSince(taken: PumpingFormData, form: PumpingFormData): PumpingFormData {
  const entered = new Map(Object.entries(form))
  const before = new Map(Object.entries(taken))
  const isNew = (key: string) => entered.get(key) !== before.get(key)
  return Object.fromEntries(
    [...entered].filter(([key]) => isNew(key) || isNew(key.replace('Unit', ''))),
  )
}

/** A saved session is over once its pump has begun another one and its entry has all that was entered. */
const withoutPast = (sessions: PumpSession[]) =>
  sessions.filter(({ pumpId, entryId, form }, place) => {
    const isLatest = !sessions.slice(place + 1).some((later) => later.pumpId === pumpId)
    return isLatest || !entryId || Object.keys(form).length > 0
  })

export const pumpSessionHandlers = handlersFor<
  PumpSessionsState & Pick<BabiesState, 'selected_baby'>
>()(pumpSessionActions, {
  pumpingManualData: (_state, { manualDataFromPumping }) => ({ manualDataFromPumping }),
  beginPumpSession: ({ pumpSessions, selected_baby: { babyId } }, { session }) => ({
    pumpSessions: withoutPast([...pumpSessions, { form: { babyId }, ...session }]),
  }),
  changePumpSession: ({ pumpSessions }, { id, changes }) => ({
    pumpSessions: pumpSessions.map((each) => (each.id === id ? { ...each, ...changes } : each)),
  }),
  pumpSessionSaved: ({ pumpSessions }, { id, entryId, taken }) => ({
    pumpSessions: withoutPast(
      pumpSessions.map((each) =>
        each.id === id ? { ...each, entryId, form: enteredSince(taken, each.form) } : each,
      ),
    ),
  }),
  forgetPumpSession: ({ pumpSessions }, { id }) => ({
    pumpSessions: pumpSessions.filter((each) => each.id !== id),
  }),
  setPumpSessionsAside: ({ pumpSessions, sessionsOfOthers }, { account }) => ({
    pumpSessions: [],
    sessionsOfOthers: {
      ...sessionsOfOthers,
      [account]: [
        ...(sessionsOfOthers[account] ?? []),
        ...pumpSessions.filter(({ entryId }) => !entryId),
      ],
    },
  }),
  bringPumpSessionsBack: ({ pumpSessions, sessionsOfOthers }, { account }) => ({
    pumpSessions: [...(sessionsOfOthers[account] ?? []), ...pumpSessions],
    sessionsOfOthers: { ...sessionsOfOthers, [account]: undefined },
  }),
})

/** The session that a pump has under way or, while it is idle, the one that it had last. */
export const latestSession = (
  { pumpSessions }: Pick<PumpSessionsState, 'pumpSessions'>,
  pumpId: string | null | undefined,
) => pumpSessions.filter((each) => each.pumpId === pumpId).at(-1)
