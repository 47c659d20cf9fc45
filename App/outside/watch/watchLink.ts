/** Answers the watch, and tells it what changes on the phone. */
import { type Store } from '@reduxjs/toolkit'

import { crashReports } from '#/platform/crashReports'
import { isAndroid } from '#/platform/os'
import { watch, type WatchListener, type WatchMessage } from '#/platform/watch'
import { isListEqual } from '#/shell/values'
import { type RootState } from '#/state/rootState'

import { followLatest } from '../latest'

import { handleResponse } from './answers'
import { followConnectivity } from './connectivity'
import { loggedOut } from './messages'
import { createAppAccessData, getLastFiveSession, getMilkStorageData } from './readings'
import { noteSelections } from './selections'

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
  /** The last message of each type that is sent only when it has changed. */
  const told = new Map<string, WatchMessage>()

  /** The one way out for the user's data: none leaves after a sign-out, even if it was read before. */
  async function tell(
    read: (signedIn: AbortSignal) => Promise<WatchMessage | WatchMessage[]>,
    deliver = sendNewMessage,
  ) {
    const signedIn = account?.signal
    try {
      const [first, ...others] = signedIn ? [await read(signedIn)].flat() : []
      if (!account) return deliver(loggedOut)
      if (!first || signedIn?.aborted) return
      deliver(first)
      others.forEach(sendNewMessage)
    } catch (error) {
      report(error)
    }
  }

  const receive: WatchListener = (message, reply) => {
    if (!store.getState().app.rehydrated) early.push([message, reply])
    else void tell((signedIn) => handleResponse(store, message, signedIn), reply)
  }

  function tellIfChanged(read: (state: RootState) => Promise<WatchMessage>) {
    return tell(
      () => read(store.getState()),
      (message) => {
        if (!isListEqual(told.get(message.type), message)) sendNewMessage(message)
        told.set(message.type, message)
      },
    )
  }

  async function refresh() {
    // At the sign-in the baby is not known yet.
    if (account) await tellIfChanged(createAppAccessData)
    if (account) await tell(() => getLastFiveSession(store.getState()))
    if (account) await tellIfChanged(getMilkStorageData)
  }

  function followAccount() {
    const state = store.getState()
    if (state.app.signedIn && !account) {
      account = new AbortController()
      told.clear()
      void tellIfChanged(createAppAccessData)
    } else if (!state.app.signedIn && account) {
      account.abort()
      account = undefined
      sendNewMessage(loggedOut)
    }
    if (state.app.rehydrated) for (const message of early.splice(0)) receive(...message)
  }

  followAccount()
  const stops = [noteSelections(store), store.subscribe(followAccount), watch.onMessage(receive)]
  let isFollowingConnectivity = false

  /** The first look at Bluetooth makes iOS ask for the permission, so there it waits for a sign-in. */
  function followConnectivityWhenDue() {
    if (isFollowingConnectivity || !(isAndroid || account)) return
    isFollowingConnectivity = true
    stops.push(followConnectivity(sendNewMessage))
  }

  const start = setTimeout(() => {
    followConnectivityWhenDue()
    stops.push(
      store.subscribe(followConnectivityWhenDue),
      followLatest(store, () => void refresh()),
    )
  }, startDelay)

  return () => {
    clearTimeout(start)
    account?.abort()
    for (const stop of stops) stop()
  }
}
