import { AppState } from 'react-native'
import { type Store } from '@reduxjs/toolkit'

import { type OngoingSession } from '#/platform/extensions'
import { isIos } from '#/platform/os'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'
import { isInUse, type SessionStopwatch } from '#/state/timer'
import { createQueue } from '#/storage/queue'

import { handOver, mirroredSession, updateBreastFeedingEvent } from './sessionMessages'
import {
  type Phase,
  phaseOf,
  pumpPhase,
  pumpValues,
  sessionTypes,
  stopwatchesToReport,
  vacuumLevel,
} from './sessionRules'

/** Milliseconds from a change to its message. */
const delays = {
  stopwatch: isIos ? 1200 : 500,
  pump: isIos ? 1300 : 300,
  foreground: 1200,
  stopAction: 2000,
}

/** Tells the widget about every stopwatch and the linked pump's session, until the result is called. */
export function reportSessions(store: Store<RootState>): () => void {
  const inTurn = createQueue()
  /** Those whose newest message, sent or waiting, is not their stop. */
  const open = new Set<SessionStopwatch>()
  const newest: Partial<Record<SessionStopwatch, number>> = {}
  let count = 0
  let before: RootState | undefined

  /** Delays differ, so a message may come due after a newer one of its stopwatch. It is dropped then. */
  function send(stopwatch: SessionStopwatch, delay: number, make: () => Promise<OngoingSession>) {
    const number = ++count
    const deliver = async () => {
      const message = await make()
      const isAllowed = store.getState().app.signedIn || message.session_state === 'stop'
      if (!isAllowed || number < (newest[stopwatch] ?? 0)) return
      newest[stopwatch] = number
      handOver(message)
    }
    setTimeout(() => inTurn(deliver).catch(console.warn), delay)
  }

  function report(
    stopwatch: SessionStopwatch,
    phase: Phase,
    delay: number,
    extras?: Partial<OngoingSession>,
  ) {
    if (phase === 'stop') open.delete(stopwatch)
    else open.add(stopwatch)
    const { timer } = store.getState()
    send(stopwatch, delay, async () => {
      if (stopwatch === 'sleep') return mirroredSession(stopwatch, phase)
      if (stopwatch !== 'pumping') return updateBreastFeedingEvent(stopwatch, phase, timer)
      const { home } = store.getState()
      const level = vacuumLevel(pumpValues(home), GetterSetter.getPumpName())
      const message = await mirroredSession(stopwatch, phase)
      return { ...message, ...extras, ...(home.isConnected && { vacuum_level: level }) }
    })
  }

  function checkPump(previous: RootState['home'], { home, timer }: RootState) {
    const { isConnected, isPumpSessionActive } = home
    const isByHand = isInUse(timer, 'pumping')
    if (isConnected) {
      const phase = pumpPhase(pumpValues(previous), pumpValues(home), GetterSetter.getPumpName())
      // An idle pump doesn't end the session that is timed by hand beside it.
      if (!phase || (phase === 'stop' && isByHand)) return
      report('pumping', phase, delays.pump, { isConnected, pump_type: 'online' })
    } else if (open.has('pumping') && !isByHand && !isPumpSessionActive) {
      // The pump was switched off after its session, before it had said that it is idle.
      report('pumping', 'stop', delays.pump, { isConnected })
    }
  }

  function checkOnReturn() {
    if (store.getState().home.isConnected) GetterSetter.setPumpingContinue(true)
    setTimeout(() => {
      const { home, timer } = store.getState()
      const phase = home.isConnected && home.pumpRunning ? 'start' : phaseOf(timer, 'pumping')
      if (phase !== 'stop') report('pumping', phase, 0)
    }, delays.foreground)
  }

  /** The widget is told even when the screen saves nothing. */
  function isBreastFeedingStop(type: string) {
    for (const side of ['right', 'left'] as const) {
      if (!type.includes('stop') || !type.includes(sessionTypes[side])) continue
      setTimeout(() => {
        send(side, 0, async () => ({
          type: sessionTypes[side],
          session_state: 'stop',
          timer_value: 0,
          isContinue: false,
        }))
      }, delays.stopAction)
    }
  }

  function look() {
    const previous = before
    const state = (before = store.getState())
    const { app, home, timer } = state
    for (const stopwatch of stopwatchesToReport(previous?.timer, timer)) {
      const extras = home.isConnected ? {} : { pump_type: 'offline' as const }
      report(stopwatch, phaseOf(timer, stopwatch), delays.stopwatch, extras)
    }
    if (previous && home !== previous.home) checkPump(previous.home, state)
    const appState = previous ? app.appState : AppState.currentState
    if (appState === 'active' && previous?.app.appState !== 'active') checkOnReturn()
    if (app.shortcutData && app.shortcutData !== previous?.app.shortcutData) {
      isBreastFeedingStop(app.shortcutData.type)
    }
  }

  look()
  const unsubscribe = store.subscribe(look)
  return () => {
    unsubscribe()
    if (store.getState().app.signedIn) return
    for (const stopwatch of open) report(stopwatch, 'stop', 0)
  }
}
