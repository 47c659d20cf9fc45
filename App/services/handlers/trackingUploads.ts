/** Brings care entries to the server: those just saved, and those that were saved offline. */
import { type SagaGenerator } from 'typed-redux-saga'

import { type AnalyticsParameters } from '#/platform/analytics'
import { random } from '#/platform/random'
import { Analytics } from '#/shell/analytics'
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

import { failed, type HandlerTable, namesARecord, request, succeeded } from './handler'
import { motherTrackingEvent, trackingEvent } from './trackingEvent'

const analytics = new Analytics()

/** Nobody waits for the analytics service, and its failure is no failure of the upload. */
function report(parameters: AnalyticsParameters): void {
  analytics.logEvent(Constants.TRACKINGS, parameters).catch(() => undefined)
}

/** 32 random hexadecimal digits. */
function generateUnid(): string {
  return Array.from(random.bytes(16), (byte) => byte.toString(16).padStart(2, '0')).join('')
}

/** An entry counts as sent only when the server names it. */
function isTaken(said: ResponseBody | undefined): boolean {
  return isAccepted(said) && namesARecord(said)
}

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

export const trackingUploadHandlers = {
  TRACKING_API: {
    *run({ trackingData, extraData }) {
      const [first] = trackingData.trackings
      if (first) report(trackingEvent(first, extraData))
      const session = yield* withHashes(trackingData, extraData)
      const reply = session
        ? yield* send(endpoints.savePumpingApi, session)
        : yield* send(endpoints.trackingApi, trackingData)
      if (!reply.ok) return failed(reply, HomeActions.trackingApiFailure())
      const success = HomeActions.trackingApiSuccess(reply.data)
      return isTaken(reply.said) ? succeeded(reply.data, success) : failed(reply, success)
    },
    failure: () => HomeActions.trackingApiFailure(),
  },

  MOTHER_TRACKING_API: request(endpoints.motherTrackingApi, ({ trackingData }) => trackingData, {
    accepts: isTaken,
    async keep({ trackingData: { trackings }, extraData }) {
      if (trackings[0]) report(motherTrackingEvent(trackings[0], extraData))
    },
    success: (reply) => HomeActions.motherTrackingApiSuccess(reply),
    failure: () => HomeActions.motherTrackingApiFailure(),
  }),
} satisfies HandlerTable

/** Uploads of entries saved offline never replace each other. */
export const offlineTrackingHandlers = {
  LOCAL_TRACKING_API: request(endpoints.trackingApi, ({ trackingData }) => trackingData, {
    accepts: isTaken,
    success: (reply, { trackingId }) => HomeActions.localTrackingApiSuccess(reply, trackingId),
    failure: () => HomeActions.localTrackingApiFailure(),
  }),
} satisfies HandlerTable
