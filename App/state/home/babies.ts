/** The account's babies, the one in view, and the time slices of its journey. */
import { type BabiesReply } from '../serverRecords'
import { type AddBaby, type Timeline } from '#/storage/records'

import { outcomeFlags } from '../requests'
import { handlersFor, noArguments, takes } from '../slice'

import { type PicturesState, unopenedAlbum } from './pictures'

export interface BabiesState {
  babies?: AddBaby[]
  babiesSuccess?: boolean
  babiesFailure?: boolean
  /** What the database listed last: after a start, the choice of babies opens before it does. */
  lastStoredBabies?: AddBaby[]
  /** The baby whose data the app shows now; empty until one was chosen. */
  selected_baby: Partial<AddBaby>
  /** The dashboard is switching to another baby. */
  isBabySwitching: boolean
  /** A baby's picture as the server sent it. */
  imageResponse?: unknown
  getBabyImageSuccess?: boolean
  getBabyImageFailure?: boolean
  timeSlices: Timeline[]
  timeSlicesSuccess?: boolean
  timeSlicesFailure?: boolean
}

export const babiesActions = {
  rememberStoredBabies: takes<{ babies: AddBaby[] }>()('babies'),
  getMyBabies: noArguments,
  getMyBabiesSuccess: takes<{ babies?: BabiesReply }>()('babies'),
  getMyBabiesFailure: noArguments,

  getBabyImage: takes<{ babyId: string }>()('babyId'),
  getBabyImageSuccess: takes<{ imageResponse?: unknown }>()('imageResponse'),
  getBabyImageFailure: noArguments,

  getTimeSlices: noArguments,
  getTimeSlicesSuccess: takes<{ timeSlices?: Timeline[]; babies?: AddBaby[] | null }>()(
    'timeSlices',
    'babies',
  ),
  getTimeSlicesFailure: noArguments,

  setSelectedBaby: takes<{ baby: Partial<AddBaby> }>()('baby'),
  switchBabyAction: takes<{ isBabySwitching: boolean }>()('isBabySwitching'),
}

const babies = outcomeFlags('babiesSuccess', 'babiesFailure')
const image = outcomeFlags('getBabyImageSuccess', 'getBabyImageFailure')
const timeSlices = outcomeFlags('timeSlicesSuccess', 'timeSlicesFailure')

export const babiesHandlers = handlersFor<BabiesState & PicturesState>()(babiesActions, {
  rememberStoredBabies: (_state, { babies }) => ({ lastStoredBabies: babies }),
  getMyBabies: () => ({ ...babies.requested(), babies: [] }),
  getMyBabiesSuccess: (_state, action) => ({
    ...babies.succeeded(),
    babies: action.babies?.babies ?? [],
  }),
  getMyBabiesFailure: babies.failed,

  getBabyImage: image.requested,
  getBabyImageSuccess: (_state, { imageResponse }) =>
    imageResponse ? { ...image.succeeded(), imageResponse } : image.failed(),
  getBabyImageFailure: image.failed,

  getTimeSlices: timeSlices.requested,
  getTimeSlicesSuccess: (_state, action) => ({
    ...timeSlices.succeeded(),
    timeSlices: action.timeSlices ?? [],
  }),
  getTimeSlicesFailure: timeSlices.failed,

  setSelectedBaby: (state, { baby }) => ({
    selected_baby: baby,
    ...(baby.babyId !== state.selected_baby.babyId && unopenedAlbum),
  }),
  switchBabyAction: (_state, { isBabySwitching }) => ({ isBabySwitching }),
})
