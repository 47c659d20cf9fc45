/** Answers the watch, and tells it what changes on the phone. */
import { type Store } from '@reduxjs/toolkit'

import { crashReports } from '#/platform/crashReports'
import { watch, type WatchListener, type WatchMessage } from '#/platform/watch'
import { isListEqual } from '#/shell/values'
import { type RootState } from '#/state/rootState'

import { followLatest } from '../latest'

import { handleResponse } from './answers'
import { followConnectivity } from './connectivity'
import { loggedOut } from './messages'
import { createAppAccessData, getLastFiveSession, getMilkStorageData } from './readings'

/** Milliseconds for which the app's start has the phone to itself. */
const startDelay = 1000

const report = (error: unknown) => crashReports.recordError(error, 'Watch')

const sendNewMessage = (message: WatchMessage): void => void watch.send(message).catch(report)

/** Returns the way to stop. */
export function startWatchLink(store: Store<RootState>): () => void {
  /** Lasts from a sign-in to its sign-out. */
  let account: AbortController | undefined
  /** What came before the app knew who is signed in. */
  const early: Parameters<WatchListener>[] = []
  let toldMilk: WatchMessage | undefined

  /** The one way out for the user's data: none leaves after a sign-out, even if it was read before. */
  async function tell(
    read: (signedIn: AbortSignal) => Promise<WatchMessage | undefined>,
    deliver = sendNewMessage,
  ) {
    const signedIn = account?.signal
    try {
      const message = signedIn && (await read(signedIn))
      if (!account) deliver(loggedOut)
      else if (message && !signedIn?.aborted) deliver(message)
    } catch (error) {
      report(error)
    }
  }

  const receive: WatchListener = (message, reply) => {
    if (!store.getState().app.rehydrated) early.push([message, reply])
    else void tell((signedIn) => handleResponse(store, message, signedIn), reply)
  }

  async function readChangedMilk() {
    const before = toldMilk
    toldMilk = await getMilkStorageData(store.getState())
    return isListEqual(before, toldMilk) ? undefined : toldMilk
  }

  async function refresh() {
    if (account) await tell(() => getLastFiveSession(store.getState()))
    if (account) await tell(readChangedMilk)
  }

  function followAccount() {
    const state = store.getState()
    if (state.app.signedIn && !account) {
      account = new AbortController()
      toldMilk = undefined
      void tell(() => createAppAccessData(state))
    } else if (!state.app.signedIn && account) {
      account.abort()
      account = undefined
      sendNewMessage(loggedOut)
    }
    if (state.app.rehydrated) for (const message of early.splice(0)) receive(...message)
  }

  followAccount()
  const stops = [store.subscribe(followAccount), watch.onMessage(receive)]
  const start = setTimeout(() => {
    stops.push(
      followConnectivity(sendNewMessage),
      followLatest(store, () => void refresh()),
    )
  }, startDelay)

  return () => {
    clearTimeout(start)
    account?.abort()
    for (const stop of stops) stop()
  }
}
