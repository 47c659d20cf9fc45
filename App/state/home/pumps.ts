/** The account's registered pumps, and the tutorials of a pump model. */
import { type PumpBatch, type PumpRecord, type TutorialScene } from '../serverRecords'

import { type AnswerOrNone, outcomeFlags } from '../requests'
import { handlersFor, noArguments, takes } from '../slice'

/** The server's answer with the registered pumps; a removed pump stays listed with its `deleteFlag`. */
export interface PumpList {
  pumps?: PumpRecord[]
}

/**
 * Each of the four requests has a pair of flags of its own, so a screen that waits for a removal
 * isn't misled by the outcome of loading the list.
 */
export interface PumpsState {
  /** Null until the first answer. */
  pumps: AnswerOrNone<PumpList> | null
  isPumpListSuccess?: boolean
  isPumpListFailure?: boolean
  addPumpSuccess?: boolean
  addPumpFailure?: boolean
  deletePumpSuccess?: boolean
  deletePumpFailure?: boolean
  /** The translated outcome of the last removal. */
  deletePumpMessage?: string
  /**
   * Comes from a successful answer, which doesn't carry the pump's name, so the state can't tell
   * which model these scenes belong to.
   */
  tutorialsResponse?: TutorialScene[]
  getPumpTutorialsSuccess?: boolean
  getPumpTutorialsFailure?: boolean
}

const message = takes<{ errorResponse?: string }>()('errorResponse')

/**
 * `deletePumpSuccess` repeats the `pumpId` of its request because the state doesn't note which
 * pump is being removed, and the handler needs it to mark the right one.
 */
export const pumpActions = {
  getPumpList: noArguments,
  getPumpListSuccess: takes<{ pumps?: PumpList }>()('pumps'),
  getPumpListFailure: message,

  addPump: takes<{ pumpData: PumpBatch }>()('pumpData'),
  addPumpSuccess: takes<{ response?: string }>()('response'),
  addPumpFailure: message,

  deletePump: takes<{ pumpId: string }>()('pumpId'),
  deletePumpSuccess: takes<{ pumpId: string; response: string }>()('pumpId', 'response'),
  deletePumpFailure: message,

  getPumpTutorials: takes<{ locale: string; pumpName: string; defaultLocale: string }>()(
    'locale',
    'pumpName',
    'defaultLocale',
  ),
  getPumpTutorialsSuccess: takes<{ tutorialsResponse: TutorialScene[] }>()('tutorialsResponse'),
  getPumpTutorialsFailure: noArguments,
}

const list = outcomeFlags('isPumpListSuccess', 'isPumpListFailure')
const registration = outcomeFlags('addPumpSuccess', 'addPumpFailure')
const removal = outcomeFlags('deletePumpSuccess', 'deletePumpFailure')
const tutorials = outcomeFlags('getPumpTutorialsSuccess', 'getPumpTutorialsFailure')

/** Marked rather than taken out, as the server lists a removed pump too. */
function withoutPump(list: PumpsState['pumps'], pumpId: string): PumpsState['pumps'] {
  // Before the first answer, or after one without pumps, there is nothing to mark, and the state
  // keeps the very same value.
  if (!list?.pumps) return list
  // With pumps A and B and the id of B, A stays the same object and B is replaced by a flagged
  // copy. An unknown id flags nothing.
  const pumps = list.pumps.map((pump) =>
    pump.pumpId === pumpId ? { ...pump, deleteFlag: true } : pump,
  )
  return { ...list, pumps }
}

export const pumpHandlers = handlersFor<PumpsState>()(pumpActions, {
  getPumpList: list.requested,
  // The `pumps` of the action is the whole answer, which has the array in a `pumps` of its own. An
  // answer without a body is stored as null, which is also the value before the first answer; only
  // the flags tell the two apart.
  getPumpListSuccess: (_state, { pumps }) => ({ ...list.succeeded(), pumps: pumps ?? null }),
  getPumpListFailure: list.failed,

  addPump: registration.requested,
  addPumpSuccess: registration.succeeded,
  addPumpFailure: registration.failed,

  deletePump: removal.requested,
  // The pump is marked in the list at hand, so the screens see the removal without another
  // `getPumpList`.
  deletePumpSuccess: (state, { pumpId, response }) => ({
    ...removal.succeeded(),
    pumps: withoutPump(state.pumps, pumpId),
    deletePumpMessage: response,
  }),
  // The list stays as it was, since the pump is still registered. The error takes the place of an
  // earlier message, even when it is undefined.
  deletePumpFailure: (_state, { errorResponse }) => ({
    ...removal.failed(),
    deletePumpMessage: errorResponse,
  }),

  getPumpTutorials: tutorials.requested,
  // An empty list of scenes counts as a success here.
  getPumpTutorialsSuccess: (_state, { tutorialsResponse }) => ({
    ...tutorials.succeeded(),
    tutorialsResponse,
  }),
  getPumpTutorialsFailure: tutorials.failed,
})
