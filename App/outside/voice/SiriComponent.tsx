import { useEffect, useEffectEvent } from 'react'
import { useStore } from 'react-redux'

import { isAboutToSave } from '#/components/entry'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { crashReports } from '#/platform/crashReports'
import { ModuleWithEmitter } from '#/platform/extensions'
import { isSaveUnderWay } from '#/services/sync/saveAndSend'
import { NavigationService } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'
import { createQueue } from '#/storage/queue'

import { performSiriAction } from './performSiriAction'
import { readVoiceCommand, type VoiceCommandEvent } from './voiceCommand'
import { handleSiriValidations } from './voiceRules'

/** Of commands that follow each other within so many milliseconds, only the last one counts. */
const debounce = 300

/** A command that has to wait looks again after so many milliseconds, for longer than any save takes. */
const pause = 300
const mostPauses = 50

/**
 * A command that starts the app may come before the screens. An entry that was spoken just before is not
 * saved if its screen gets covered. And a session that is being saved is about to be cleared: a start
 * would be cleared with it, and a stop would find nothing to save.
 */
function mustWait(): boolean {
  return !NavigationService.isReady() || isAboutToSave() || isSaveUnderWay()
}

const report = (error: unknown) => crashReports.recordError(error, 'Voice command')

interface Props {
  siriValidationPopUp: (title: string, message?: string) => void
}

/** Carries out what the user tells the voice assistant. Lives from a sign-in to the sign-out. */
export function SiriComponent({ siriValidationPopUp }: Props) {
  const store = useStore<RootState>()
  const refuse = useEffectEvent(siriValidationPopUp)

  useEffect(() => {
    const timers = new Set<ReturnType<typeof setTimeout>>()
    let debouncing: ReturnType<typeof setTimeout> | undefined
    const inTurn = createQueue()

    function later(step: () => void, delay: number) {
      const timer = setTimeout(() => {
        timers.delete(timer)
        step()
      }, delay)
      timers.add(timer)
    }

    const rest = () => new Promise<void>((resolve) => later(resolve, pause))

    async function handle(command: VoiceCommandEvent) {
      for (let pauses = 0; pauses < mostPauses && mustWait(); pauses++) {
        await rest()
        // A screen that has saved takes a moment to close.
        if (!mustWait()) await rest()
      }
      if (!NavigationService.isReady()) return
      const outcome = handleSiriValidations(command, store.getState(), now())
      if ('refusal' in outcome) refuse(t(outcome.refusal), outcome.advice && t(outcome.advice))
      else performSiriAction(store, command.title, outcome, later)
      // The next command can tell whether this one's screen will save only once that screen is drawn.
      await rest()
    }

    const stop = ModuleWithEmitter.addListener('onSessionConnect', (payload) => {
      clearTimeout(debouncing)
      const command = readVoiceCommand(payload)
      if (!command) return
      debouncing = setTimeout(() => void inTurn(() => handle(command)).catch(report), debounce)
    })
    return () => {
      stop()
      clearTimeout(debouncing)
      timers.forEach(clearTimeout)
    }
  }, [store])

  return null
}
