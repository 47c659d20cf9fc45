import { useEffect, useEffectEvent } from 'react'
import { useStore } from 'react-redux'

import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { ModuleWithEmitter } from '#/platform/extensions'
import { NavigationService } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'

import { performSiriAction } from './performSiriAction'
import { readVoiceCommand } from './voiceCommand'
import { handleSiriValidations } from './voiceRules'

/** Of commands that follow each other within so many milliseconds, only the last one counts. */
const debounce = 300

/** A command that starts the app may come before the screens. It waits for them this many times. */
const mostWaits = 20

interface Props {
  siriValidationPopUp: (title: string, message?: string) => void
}

/** Carries out what the user tells the voice assistant. Lives from a sign-in to the sign-out. */
export function SiriComponent({ siriValidationPopUp }: Props) {
  const store = useStore<RootState>()
  const refuse = useEffectEvent(siriValidationPopUp)

  useEffect(() => {
    let waiting: ReturnType<typeof setTimeout> | undefined
    let delayedStep: typeof waiting

    function handle(payload: string, waits: number) {
      if (!NavigationService.getNavigator()?.isReady()) return wait(payload, waits + 1)
      const command = readVoiceCommand(payload)
      if (!command) return
      const outcome = handleSiriValidations(command, store.getState(), now())
      if ('refusal' in outcome)
        return refuse(t(outcome.refusal), outcome.advice && t(outcome.advice))
      performSiriAction(store, command.title, outcome, (step, delay) => {
        delayedStep = setTimeout(step, delay)
      })
    }

    function wait(payload: string, waits = 0) {
      clearTimeout(waiting)
      if (waits < mostWaits) waiting = setTimeout(() => handle(payload, waits), debounce)
    }

    const stop = ModuleWithEmitter.addListener('onSessionConnect', (payload) => wait(payload))
    return () => {
      stop()
      clearTimeout(waiting)
      clearTimeout(delayedStep)
    }
  }, [store])

  return null
}
