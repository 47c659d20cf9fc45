/**
 * The outbox sends what the server doesn't have yet: what was saved offline, or whose own upload
 * failed. ARCHITECTURE.md lists where each kind waits. A pass runs the steps of outboxSteps.ts, one
 * request at a time.
 */
import { type Store } from '@reduxjs/toolkit'

import { crashReports } from '#/platform/crashReports'
import { type RootState } from '#/state/rootState'
import { onRecordsChanged } from '#/storage/changes'

import { onCatchUp } from '../catchUp'
import { sendInBackground } from '../requests'

import { Delivery, PassEnded, Rests } from './delivery'
import { type Pass, steps } from './outboxSteps'
import { noteRefusals } from './refusedEntries'

/** The user name of whoever's records can be sent now. */
function sendingAccount({ app, user, remoteConfig }: RootState): string | undefined {
  const isReady = app.signedIn && app.isInternetAvailable && remoteConfig.interfaceUrls
  return (isReady && user.userProfile?.mother?.username) || undefined
}

/** Resolves to whether another pass has to follow. Rejects when that one had better wait. */
async function runPass(store: Store<RootState>, account: string, rests: Rests): Promise<boolean> {
  const delivery = new Delivery(rests)
  const pass: Pass = {
    account,
    delivery,
    refusals: [],
    dispatch: store.dispatch,
    getState: store.getState,
    async request(action) {
      // Another account's session must not carry this one's records.
      if (sendingAccount(store.getState()) !== account) throw new PassEnded()
      return sendInBackground(store.dispatch, action)
    },
  }
  try {
    for (const step of steps) await step(pass).catch(delivery.noteError)
  } finally {
    await noteRefusals(account, pass.refusals)
  }
  if (delivery.isServerDown) throw new PassEnded()
  return delivery.isAnythingLeft
}

/** Milliseconds after which a pass is repeated that has left something unsent. */
const retryTime = 60_000

/**
 * Sends what waits as soon as it can be sent: at the start, when the user or the network returns,
 * after a sign-in, whenever something new is saved, and when an article page shows that the server
 * answers.
 * Passes never overlap; a trigger during a pass starts another one after it.
 */
export function startOutbox(store: Store<RootState>): () => void {
  const rests = new Rests()
  let isRunning = false
  let isOver = false
  let retry: ReturnType<typeof setTimeout> | undefined
  /** What happened since the pass began. After `PassEnded`, a new record waits for the retry. */
  const since = new Set<'record' | 'connection'>()

  async function syncWithServer() {
    if (isRunning || isOver) return
    isRunning = true
    clearTimeout(retry)
    if (since.has('connection')) rests.endForUnreached()
    since.clear()
    let isComplete = true
    let isAnythingLeft = false
    try {
      const account = sendingAccount(store.getState())
      if (account) isAnythingLeft = await runPass(store, account, rests)
    } catch (error) {
      isComplete = false
      if (!(error instanceof PassEnded)) crashReports.recordError(error, 'Synchronisation')
    }
    isRunning = false
    if (since.has('connection') || (since.has('record') && isComplete)) void syncWithServer()
    else if ((isAnythingLeft || !isComplete) && !isOver) {
      retry = setTimeout(syncWithServer, retryTime)
    }
  }

  function trigger(cause: 'record' | 'connection') {
    since.add(cause)
    void syncWithServer()
  }

  let seen: unknown[] = []
  function look() {
    const state = store.getState()
    const signs = [sendingAccount(state), state.home.getArticlesSuccess]
    const isTrigger = signs.some((sign, index) => sign && sign !== seen[index])
    seen = signs
    if (isTrigger) trigger('connection')
  }

  const endings = [
    store.subscribe(look),
    onRecordsChanged(() => trigger('record')),
    onCatchUp(() => trigger('connection')),
  ]
  look()
  trigger('record')
  return () => {
    isOver = true
    clearTimeout(retry)
    for (const end of endings) end()
  }
}
