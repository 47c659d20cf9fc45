/**
 * The stopwatches on the lock screen. They are drawn from the store and not from the delayed messages:
 * a phone that is locked right after a start runs no more timers.
 */
import { type Store } from '@reduxjs/toolkit'

import { currentLocale, t } from '#/i18n'
import { now } from '#/platform/clock'
import { isIos } from '#/platform/os'
import { type StopwatchFace, widgets } from '#/platform/widgets'
import { secondsOnPump } from '#/sessions'
import { toHHMMSS } from '#/shell/dates'
import { isPumpInSession } from '#/state/home/pumpLink'
import { type RootState } from '#/state/rootState'
import {
  isCounting,
  isInUse,
  lastWholeSecond,
  secondsOf,
  type SessionStopwatch,
} from '#/state/timer'
import { createQueue } from '#/storage/queue'

import { sessionTypes, stopwatches } from './sessionRules'

interface Shown {
  stopwatch: SessionStopwatch
  /** The moment at which a running one showed 0. */
  countsFrom?: number
  /** Of a paused one; otherwise 0. */
  seconds: number
  /** A pump's session is steered on the pump. */
  isOnPump: boolean
}

function counted(seconds: number, reachedAt: number | null) {
  return reachedAt === null ? { seconds } : { seconds: 0, countsFrom: reachedAt - seconds * 1000 }
}

function shownOf(state: RootState): Shown[] {
  const { app, home, timer } = state
  if (!app.signedIn) return []
  return stopwatches.flatMap((stopwatch): Shown[] => {
    if (stopwatch === 'pumping' && isPumpInSession(state)) {
      const count = counted(secondsOnPump(state), home.pumpRunning ? now() : null)
      return [{ stopwatch, isOnPump: true, ...count }]
    }
    if (!isInUse(timer, stopwatch)) return []
    const reachedAt = isCounting(timer, stopwatch) ? lastWholeSecond(timer, stopwatch) : null
    return [{ stopwatch, isOnPump: false, ...counted(secondsOf(timer, stopwatch), reachedAt) }]
  })
}

/** A pump's seconds arrive a little early or late, which is no reason to draw again. */
const pumpJitter = 2500

function isSame(one: Shown, other: Shown | undefined): boolean {
  if (one.stopwatch !== other?.stopwatch || one.isOnPump !== other.isOnPump) return false
  const drift = Math.abs((one.countsFrom ?? 0) - (other.countsFrom ?? 0))
  return one.seconds === other.seconds && drift <= (one.isOnPump ? pumpJitter : 0)
}

function titleOf(stopwatch: SessionStopwatch): string {
  if (stopwatch === 'sleep' || stopwatch === 'pumping') return t(`tracking.${stopwatch}`)
  return `${t('tracking.breastfeed')} · ${t(`breastfeeding_pump.${stopwatch}`)}`
}

function faceOf({ stopwatch, countsFrom, seconds, isOnPump }: Shown): StopwatchFace {
  const type = sessionTypes[stopwatch]
  const origin = isIos ? 'ongoingsession' : 'onNotificationSession'
  const commands = [countsFrom === undefined ? 'start' : 'pause', 'stop'] as const
  return {
    id: type,
    title: titleOf(stopwatch),
    countsFrom,
    pausedText: `${t('tracking.paused')} ${toHHMMSS(seconds)}`,
    // With a side's name it would start that side.
    action: type.replace(/_.*/, ''),
    buttons: (isOnPump ? [] : commands).map((command) => ({
      command,
      label: t(`sleep.${command}`),
      action: `${origin}/${type}/${command}`,
    })),
  }
}

const inTurn = createQueue()

function draw(shown: Shown[]): void {
  const face = { name: t('widget.running_stopwatch'), stopwatches: shown.map(faceOf) }
  // The user may have forbidden it; the stopwatches run all the same.
  inTurn(() => widgets.showLockScreen(face)).catch(console.log)
}

export const clearLockScreen = () => draw([])

/** The system counts by itself, so a tick draws nothing. Returns the function that ends it. */
export function keepLockScreen(store: Store<RootState>): () => void {
  let drawn: { shown: Shown[]; occasion: string } | undefined

  function update() {
    const state = store.getState()
    const shown = shownOf(state)
    // Coming to the app brings back what the system refused or has taken away meanwhile.
    const occasion = `${state.app.appState} ${currentLocale()} ${shown.length}`
    const last = drawn
    if (last?.occasion === occasion && shown.every((each, at) => isSame(each, last.shown[at])))
      return
    drawn = { shown, occasion }
    draw(shown)
  }

  update()
  return store.subscribe(update)
}
