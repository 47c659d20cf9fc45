/*
 * Puts the breastfeeding confidence questions to the user, each with a slider, and sends the
 * answers once every question has one. The questionnaire hook loads and submits, while the ratings
 * kept here decide which answers exist and how many questions show. Loading, sending and the step
 * to the result all run through that hook.
 */
import { useState } from 'react'
import { View } from 'react-native'

import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { cancelBCANotifications } from '#/shell/notifications'
import { HomeActions } from '#/state/home'
import { type QuestionnaireQuestion } from '#/state/serverRecords'

import { answerItem } from '../form/answerItem'
import { QuestionCard } from '../form/QuestionCard'
import { QuestionnaireScreen } from '../form/QuestionnaireScreen'
import { useQuestionnaire } from '../form/useQuestionnaire'
import { getValueFormat, noRatings, rate } from './confidenceRules'
import { StepSlider } from './StepSlider'

export function BreastfeedingConfidenceScreen() {
  const { navigate } = useAppNavigation()
  // The route may be opened without parameters; both values are then undefined.
  const { babyId, bca } = useAppRoute<'BreastfeedingConfidenceScreen'>().params ?? {}
  const { state, questions, submit } = useQuestionnaire({
    load: HomeActions.getBreastfeedingConfidenceApi,
    send: HomeActions.breastfeedingConfidenceApi,
    babyId,
    // Without `bca` there are no reminders to cancel, and this does nothing.
    markDone: async (id) => bca && cancelBCANotifications(id, bca),
    showResult: (questionnaireId) =>
      navigate('BreastfeedingConfidenceSuccess', { questionnaireId }),
  })
  // `chosen` holds the steps by the question's position in the list. The shown questions are cut
  // from the start of that list, so a position means the same question in both.
  const [{ chosen, shownCount }, setRatings] = useState(noRatings)
  // An unrated question adds nothing, so the answers match the questions in number only when none
  // is left out. Submitting waits for that, and an empty questionnaire can't be sent either.
  const answers = questions.flatMap((question, position) => {
    const step = chosen[position]
    return step === undefined ? [] : answerItem(question, getValueFormat(step))
  })

  return (
    <QuestionnaireScreen
      name="breastfeeding_confidence_screen"
      title={t('breastfeeding_confidence.header_title')}
      state={state}
      noDataTitle={t('breastfeeding_confidence.no_data_popup_title')}
      introduction={
        <View>
          <AppText font="bold_18" align="center">
            {t('breastfeeding_confidence.motivation_text1')}
          </AppText>
          <AppText color="secondaryText" align="center">
            {t('breastfeeding_confidence.motivation_text2')}
          </AppText>
        </View>
      }
      questions={questions.slice(0, shownCount).map((question, position) => ({
        key: position,
        view: (
          <Question
            question={question}
            number={(question.order ?? position) + 1}
            chosen={chosen[position]}
            onChoose={(step) => setRatings((ratings) => rate(ratings, position, step))}
          />
        ),
      }))}
      canSubmit={answers.length > 0 && answers.length === questions.length}
      onSubmit={() => submit(answers)}
    />
  )
}

/**
 * `number` is what the user reads and starts at 1: an `order` of 0 shows as 1, and without an
 * order the position counts instead.
 */
interface QuestionProps {
  question: QuestionnaireQuestion
  number: number
  chosen?: number
  onChoose: (step: number) => void
}

/**
 * The rest of the props, `chosen` and `onChoose`, go to the slider as they are. Steps start at 1
 * but options at 0, so step 3 is described by `options[2]`, or by its formatted value if that has
 * no text.
 */
function Question({ question, number, ...slider }: QuestionProps) {
  const { localizedTitle, isRequired, options } = question
  // A question without a title gets an empty one, not a lone full stop.
  const title = localizedTitle ? `${localizedTitle}.` : ''
  return (
    <QuestionCard number={number} title={title} isRequired={isRequired === true}>
      <StepSlider
        {...slider}
        label={`${t('accessibility_labels.confidence_test_slider')}${number}`}
        labelOfStep={(step) => options?.[step - 1]?.localizedDescription ?? getValueFormat(step)}
      />
    </QuestionCard>
  )
}
