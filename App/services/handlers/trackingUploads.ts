/** Brings care entries to the server: those just saved, and those that were saved offline. */
import { type Action } from '@reduxjs/toolkit'
import { type SagaGenerator } from 'typed-redux-saga'

import { type AnalyticsParameters } from '#/platform/analytics'
import { random } from '#/platform/random'
import { logInBackground } from '#/shell/analytics'
import { Constants, GlobalConstants } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { isAccepted } from '#/state/requests'

import { send } from '../server/calls'
import { endpoints } from '../server/endpoints'
import {
  type ResponseBody,
  type TrackingBatch,
  type TrackingExtraData,
} from '#/state/serverRecords'

import { type Ending, failed, type HandlerTable, request, succeeded } from './handler'
import { motherTrackingEvent, trackingEvent } from './trackingEvent'

function report(parameters: AnalyticsParameters): void {
  logInBackground(Constants.TRACKINGS, parameters)
}

/** 32 random hexadecimal digits. */
function generateUnid(): string {
  return Array.from(random.bytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('')
}

/** Code "00" is enough, unless the server names ids and leaves out one of the batch. */
function isWholeBatch({ successIds = [] }: ResponseBody, { trackings }: TrackingBatch): boolean {
  return successIds.length === 0 || trackings.every(({ id }) => successIds.includes(id))
}

/** The server has neither refused the entries nor taken them all: they are to be sent again. */
const notTaken = (action: Action): Ending<never> => ({
  actions: [action],
  outcome: { kind: 'unanswered', isServerFault: true },
})

/**
 * An entry whose upload isn't answered is kept for the outbox and confirmed as saved. "The server is
 * not responding" after that would make the user enter it again.
 */
const quietly = { mode: 'quietRace' } as const

/**
 * The server marks each entry of a connected pump's session with a hash of its own. Without hashes
 * the session goes the way of all other entries.
 */
function* withHashes(
  batch: TrackingBatch,
  extraData: TrackingExtraData | undefined,
): SagaGenerator<TrackingBatch | undefined> {
  const { trackings } = batch
  const isPumping = trackings[0]?.trackingType === GlobalConstants.TRACKING_TYPE_PUMPING
  if (!isPumping || extraData?.trackingMode !== 'connected') return undefined
  const prepared = yield* send(
    endpoints.preparePumpingApi,
    { hashes: trackings.map(generateUnid) },
    { mode: 'direct' },
  )
  if (!prepared.ok || prepared.data.hashes.length === 0) return undefined
  const { hashes } = prepared.data
  return {
    trackings: trackings.map((entry, position) => {
      const hash = hashes[position]
      return hash ? { ...entry, hash } : entry
    }),
  }
}

/**
 * A refusal ends with the Success action too: that says only that the server has answered. The slice
 * reads in the answer whether it took the entries, and keeps it. Whoever sent them goes by the outcome.
 */
export const trackingUploadHandlers = {
  TRACKING_API: {
    *run({ trackingData, extraData }) {
      const [first] = trackingData.trackings
      if (first) report(trackingEvent(first, extraData))
      const session = yield* withHashes(trackingData, extraData)
      const reply = session
        ? yield* send(endpoints.savePumpingApi, session, quietly)
        : yield* send(endpoints.trackingApi, trackingData, quietly)
      if (!reply.ok) return failed(reply, HomeActions.trackingApiFailure())
      const success = HomeActions.trackingApiSuccess(reply.data)
      if (!reply.said || !isAccepted(reply.said)) return failed(reply, success)
      return isWholeBatch(reply.said, trackingData)
        ? succeeded(reply.data, success)
        : notTaken(HomeActions.trackingApiFailure())
    },
    failure: () => HomeActions.trackingApiFailure(),
  },

  /** Unlike a baby's entries, contractions count as taken only when the server names one. */
  MOTHER_TRACKING_API: {
    *run({ trackingData, extraData }) {
      const reply = yield* send(endpoints.motherTrackingApi, trackingData, quietly)
      if (!reply.ok) return failed(reply, HomeActions.motherTrackingApiFailure())
      const success = HomeActions.motherTrackingApiSuccess(reply.data)
      if (!isAccepted(reply.said)) return failed(reply, success)
      const first = trackingData.trackings.find(({ id }) => reply.said?.successIds?.includes(id))
      if (!first) return notTaken(HomeActions.motherTrackingApiFailure())
      report(motherTrackingEvent(first, extraData))
      return succeeded(reply.data, success)
    },
    failure: () => HomeActions.motherTrackingApiFailure(),
  },
} satisfies HandlerTable

/** Uploads of entries saved offline never replace each other. */
export const offlineTrackingHandlers = {
  LOCAL_TRACKING_API: request(endpoints.trackingApi, ({ trackingData }) => trackingData, {
    accepts: isAccepted,
    success: (reply, { trackingId }) => HomeActions.localTrackingApiSuccess(reply, trackingId),
    failure: () => HomeActions.localTrackingApiFailure(),
  }),
} satisfies HandlerTable
