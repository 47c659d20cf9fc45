/*
 * Carries a questionnaire from loading to its result for the screen that calls it. The form
 * supplies the two requests and what to do afterwards; the hook keeps the loaded questionnaire and
 * the state that the screen shows. Submitting runs in a fixed order: find the baby, send the
 * answers, let the phone note it, show the result. A failure before the server has accepted stops
 * that chain with an alert and leaves the questionnaire open for another try.
 */
import { useEffect, useEffectEvent, useState } from 'react'

import { useScreenSignal } from '#/components/screen'
import { useOneAtATime } from '#/components/useOneAtATime'
import { t } from '#/i18n'
import { systemAlert } from '#/platform/alert'
import { now } from '#/platform/clock'
import { findBaby } from '#/services/entries/findBaby'
import { contentLocale } from '#/services/profile'
import { sendRequest } from '#/services/requests'
import { type HomeActions } from '#/state/home'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import {
  type ArticleId,
  type Questionnaire,
  type QuestionnaireAnswerItem,
} from '#/state/serverRecords'

type Actions = typeof HomeActions

interface Form {
  load: Actions['getBreastfeedingConfidenceApi' | 'getContentPersonalizationApi']
  send: Actions['breastfeedingConfidenceApi' | 'contentPersonalizationApi']
  /** The baby that it is about, where that may not be the selected one. */
  babyId?: string
  /** What the phone notes once the server has the answers, even if the user has left meanwhile. */
  markDone: (babyId: string) => Promise<void>
  showResult: (questionnaireId: ArticleId) => void
}

/**
 * The state variable below does not take the value 'sending': the returned state is derived from
 * isBusy, and falls back to 'open' when a submission ends.
 */
export type QuestionnaireState = 'loading' | 'offline' | 'noData' | 'open' | 'sending'

const tellFailure = () => systemAlert.show({ message: 'Failure' })

/** Loads a questionnaire as its screen opens, and submits the answers. */
export function useQuestionnaire(form: Form) {
  const dispatch = useAppDispatch()
  const closed = useScreenSignal()
  // Passing the selector's value to useState keeps the one from the first render. A baby selected
  // elsewhere later does not change whom the answers are about; the locale is held the same way.
  const [selectedBaby] = useState(useAppSelector(({ home }) => home.selected_baby))
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const [locale] = useState(useAppSelector(contentLocale))
  const [startTime] = useState(now)
  const [state, setState] = useState<QuestionnaireState>(isOnline ? 'loading' : 'offline')
  const [questionnaire, setQuestionnaire] = useState<Questionnaire>()
  const { run, isBusy } = useOneAtATime()

  const load = useEffectEvent(() => {
    // Offline is settled at opening: the effect runs once, so a returning connection does not
    // start the load.
    if (state === 'offline') return
    void sendRequest(dispatch, form.load(locale)).then((outcome) => {
      // A failed request and an empty list of questions end alike, in 'noData'.
      const hasQuestions = outcome.kind === 'success' && outcome.answer.questions.length > 0
      if (hasQuestions) setQuestionnaire(outcome.answer)
      setState(hasQuestions ? 'open' : 'noData')
    })
  })
  useEffect(() => load(), [])

  async function send(questionnaireId: ArticleId, answers: QuestionnaireAnswerItem[]) {
    // Counted from the hook's first render, so the loading time is included.
    const answerDuration = Math.round(now() - startTime)
    const baby = await findBaby(selectedBaby, form.babyId)
    if (!baby?.babyId) return systemAlert.show({ message: t('generic.add_new_baby') })
    const body = { questionnaireId, answerDuration, answers, properties: [], tags: [] }
    const { kind } = await sendRequest(dispatch, form.send(locale, body))
    if (kind !== 'success') return tellFailure()
    // At worst the questionnaire is offered once more.
    await form.markDone(form.babyId ?? baby.babyId).catch(console.warn)
    // A user who has left meanwhile is not pulled to the result, though markDone has run by then.
    if (!closed.aborted) form.showResult(questionnaireId)
  }

  function submit(answers: QuestionnaireAnswerItem[]) {
    // Does nothing until a questionnaire has loaded. The catch turns anything thrown along the way
    // into the same failure alert.
    if (questionnaire) void run(() => send(questionnaire.id, answers).catch(tellFailure))
  }

  return {
    state: isBusy ? ('sending' as const) : state,
    questions: questionnaire?.questions ?? [],
    submit,
  }
}
