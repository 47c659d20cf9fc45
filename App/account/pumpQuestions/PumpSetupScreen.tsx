/*
 * Asks up to four questions and sends the answers once none that shows is open. The rules in
 * pumpQuestionRules decide which questions show and what is sent; this screen keeps the answers
 * and hands each change to withAnswer, so a later question can vanish or come back. Finishing goes
 * in a fixed order: send, postpone the popup, open the app. With loadUserProfile set, a profile
 * that already has a pump answer skips the questions.
 */
import { useRef, useState } from 'react'
import { type ScrollView, View } from 'react-native'
import { useStore } from 'react-redux'

import { FormTitle } from '#/account/form/FormTitle'
import { Question } from '#/account/form/Question'
import { SetupStep } from '#/account/form/SetupStep'
import { useAttempt } from '#/components/form/useAttempt'
import { useFreshProfile } from '#/account/form/useFreshProfile'
import { isPhoneInUs } from '#/account/phoneSettings'
import { ErrorDialog } from '#/components/dialog'
import { t } from '#/i18n'
import { postponeCPPopup } from '#/notifications'
import { sendRequest } from '#/services/requests'
import { GlobalConstants } from '#/shell/constants'
import { useAppRoute } from '#/shell/navigation'
import { type RootState } from '#/state/rootState'
import { type PumpQuestionAnswer } from '#/state/serverRecords'
import { UserActions } from '#/state/user'

import { endQuestions } from './endQuestions'
import { type PumpAnswers, shownQuestions, toPumpAnswer, withAnswer } from './pumpQuestionRules'

/**
 * The title, then the text for true, then the one for false. For thisPregnancy, true is this
 * pregnancy and false the one before.
 */
const texts = {
  hasPump: ['profileSetup2.havePump', 'profileSetup2.yes', 'profileSetup2.no'],
  isLunova: ['profileSetup2.pumpBrand', 'profileSetup2.lunova', 'profileSetup2.other'],
  thisPregnancy: [
    'profileSetup2.pumpFor',
    'profileSetup2.thisPregnancy',
    'profileSetup2.previousPregnancy',
  ],
  insuranceCovered: [
    'profileSetup2.insurancePump',
    'profileSetup2.coveredByMyInsurance',
    'profileSetup2.notPurchasedInsurance',
  ],
} as const

/** The last questions after a sign-up: whether she has a pump, and how she came by it. */
export function PumpSetupScreen() {
  // Without loadUserProfile the questions show at once, even while the profile loads.
  const { market, loadUserProfile = false } = useAppRoute<'PumpSetupScreen'>().params ?? {}
  const store = useStore<RootState>()
  const [answers, setAnswers] = useState<PumpAnswers>({})
  const page = useRef<ScrollView>(null)
  const { attempt, isBusy, problem, dismiss } = useAttempt('PumpSetupScreen')
  const { isLoading } = useFreshProfile({
    async onLoad({ hasPump }) {
      // A hasPump of false is an answer too, hence the check against undefined. Going through
      // attempt lets a failure here show in the same dialog.
      if (loadUserProfile && hasPump !== undefined) await attempt(() => endQuestions(store))
    },
  })

  const finish = (answer: PumpQuestionAnswer) =>
    attempt(async () => {
      const { kind } = await sendRequest(store.dispatch, UserActions.pumpQuestion(answer))
      // Stops here, so that the app doesn't open with answers that haven't arrived; they stay in
      // state for another try.
      if (kind !== 'success') return 'failed'
      // She isn't asked right away what she would like to read about.
      await postponeCPPopup()
      await endQuestions(store)
    })

  // Undefined while a shown question is open, which leaves the button without a handler.
  const answer = toPumpAnswer(answers, isPhoneInUs())
  return (
    <SetupStep
      name="pump_setup_screen"
      isLoading={loadUserProfile && isLoading}
      isBusy={isBusy}
      scrollRef={page}
      step={market === GlobalConstants.US_MARKET ? 1 : undefined}
      button={t('profileSetup2.finishBtn')}
      onNext={answer && (() => finish(answer))}
    >
      <FormTitle>{t('profileSetup2.title')}</FormTitle>
      {shownQuestions(answers, isPhoneInUs()).map((question, position) => {
        const [title, yes, no] = texts[question]
        return (
          // A new question may lie below the screen's edge.
          <View key={question} onLayout={() => position > 0 && page.current?.scrollToEnd()}>
            <Question
              title={t(title)}
              yes={t(yes)}
              no={t(no)}
              isStacked={question === 'thisPregnancy' || question === 'insuranceCovered'}
              value={answers[question]}
              onChange={(value) => setAnswers(withAnswer(answers, question, value))}
            />
          </View>
        )
      })}
      {problem && <ErrorDialog onClose={dismiss} />}
    </SetupStep>
  )
}
