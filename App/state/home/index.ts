/**
 * The babies, their entries, the milk store, the pumps and the content: what the signed-in screens
 * show, and how the requests about it ended. Each file beside this one holds one part of the slice.
 */
import { createSliceReducer, declareActions, noArguments } from '../slice'

import { articlesActions, articlesHandlers, type ArticlesState } from './articles'
import { babiesActions, babiesHandlers, type BabiesState } from './babies'
import { deletionActions, deletionHandlers, type DeletionsState } from './deletions'
import { feedbackActions, feedbackHandlers, type FeedbackState } from './feedback'
import { freezerActions, freezerHandlers, type FreezerState } from './freezer'
import { passwordActions, passwordHandlers, type PasswordState } from './password'
import { pictureActions, pictureHandlers, type PicturesState, unopenedAlbum } from './pictures'
import { pumpLinkActions, pumpLinkHandlers, type PumpLinkState } from './pumpLink'
import { pumpActions, pumpHandlers, type PumpsState } from './pumps'
import { pumpSessionActions, pumpSessionHandlers, type PumpSessionsState } from './pumpSessions'
import {
  questionnairesActions,
  questionnairesHandlers,
  type QuestionnairesState,
} from './questionnaires'
import { trackingActions, trackingHandlers, type TrackingsState } from './trackings'

export interface HomeSliceState
  extends
    BabiesState,
    ArticlesState,
    QuestionnairesState,
    TrackingsState,
    DeletionsState,
    PicturesState,
    PumpsState,
    PumpLinkState,
    PumpSessionsState,
    FreezerState,
    FeedbackState,
    PasswordState {}

const INITIAL_STATE: HomeSliceState = {
  timeSlices: [],
  selected_baby: {},
  isBabySwitching: false,
  isShopSelected: false,
  localTrackingApiSuccess: true,
  lastThreeTrackings: [],
  progress: 0,
  pictureList: [],
  pictureFilteredMemberList: [],
  pumps: null,
  scannedList: null,
  isConnected: false,
  pumpRunning: false,
  isConnectionPause: false,
  manualDataFromPumping: null,
  pumpSessions: [],
  sessionsOfOthers: {},
  plivaData: null,
  verdaneData: null,
  isLeftTimerActive: false,
  isBluetoothActive: '',
}

const actions = declareActions({
  ...babiesActions,
  ...articlesActions,
  ...questionnairesActions,
  ...trackingActions,
  ...deletionActions,
  ...pictureActions,
  ...pumpActions,
  ...pumpLinkActions,
  ...pumpSessionActions,
  ...freezerActions,
  ...feedbackActions,
  ...passwordActions,
  logOut: noArguments,
})

export const HomeActions = actions.creators
/** Kept for the maker, who named it; the app doesn't use it yet. */
export const HomeTypes = actions.types

export const homeReducer = createSliceReducer(
  INITIAL_STATE,
  actions,
)({
  ...babiesHandlers,
  ...articlesHandlers,
  ...questionnairesHandlers,
  ...trackingHandlers,
  ...deletionHandlers,
  ...pictureHandlers,
  ...pumpHandlers,
  ...pumpLinkHandlers,
  ...pumpSessionHandlers,
  ...freezerHandlers,
  ...feedbackHandlers,
  ...passwordHandlers,
  // The baby in view and the outcomes of requests stay as they are.
  logOut: () => ({
    ...unopenedAlbum,
    pumps: [],
    scannedList: [],
    verdaneData: {},
    plivaData: {},
    isConnected: false,
    isPumpSessionActive: false,
    isLeftTimerActive: false,
    isBluetoothActive: '',
    isBabySwitching: false,
    isShopSelected: false,
    babies: [],
    getArticlesSuccess: {},
    getMotherTrackingResponse: [],
    getTrackingResponse: [],
    timeSlices: [],
  }),
})
