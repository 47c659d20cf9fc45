import { type Store } from '@reduxjs/toolkit'

import { type RootState } from '#/state/rootState'
import { type Tracking } from '#/storage/records'

import { type Model } from './variants'

/** What the link shows over the screens. */
export interface Notices {
  isLoading?: boolean
  /** The session that was saved while another screen than the pumping screen was in front. */
  pumpOffEntry?: Tracking
  /** A session is timed by hand while a pump connects. */
  manualSessionLost?: boolean
  /** The session whose milk is the first in the milk store. */
  congratsEntry?: Tracking
  showIntialPumpingWarning?: boolean
  showFinalPumpingWarning?: boolean
  showOfflineSessionsToast?: boolean
}

export type Show = (change: Notices) => void

/** What every part of the link knows about one connection. */
export interface LinkContext {
  store: Store<RootState>
  show: Show
  pumpId: string
  model: Model
  /** The user name of the account that has registered the pump. */
  account: string
  /** Aborted when the link is told to stop, as at a sign-out. Nothing is stored after that. */
  stopped: AbortSignal
}
