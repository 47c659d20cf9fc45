/*
 * Asks the personalization questions one after another, where each answer can decide which
 * question follows. The questions come from useQuestionnaire and the branching from pathRules;
 * this component keeps the path taken so far and renders a card for each of its steps. An option
 * or a date yields a new path, which in turn decides what is shown and whether it can be
 * submitted. The answers are read off the path at submission.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { dayOf } from '#/components/calendar'
import { DateField } from '#/components/form/DateField'
import { useNow } from '#/components/useNow'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { logInBackground } from '#/shell/analytics'
import { Constants, GlobalConstants } from '#/shell/constants'
import { toDate } from '#/shell/dates'
import { useAppNavigation } from '#/shell/navigation'
import { HomeActions } from '#/state/home'

import { QuestionCard } from '../form/QuestionCard'
import { QuestionnaireScreen } from '../form/QuestionnaireScreen'
import { useQuestionnaire } from '../form/useQuestionnaire'
import { Options } from './Options'
import { answersOf, isComplete, type Path, selectAnswer, selectDate, startPath } from './pathRules'

/**
 * Takes no baby id: the stored entry is a single one for the whole app. The caller waits for the
 * removal, but not for the logging.
 */
function markDone(): Promise<void> {
  logInBackground(Constants.QUESTIONNAIRE_INTERACTION, { completed: 'content_personalization' })
  return keyValueStore.removeItem(GlobalConstants.CP_NOTIFICATION_FIREDATE)
}

export function ContentPersonalizationScreen() {
  const { navigate } = useAppNavigation()
  const { line } = useAppearance()
  // No babyId is given, so the answers are about the baby that was selected when the screen
  // opened.
  const { state, questions, submit } = useQuestionnaire({
    load: HomeActions.getContentPersonalizationApi,
    send: HomeActions.contentPersonalizationApi,
    markDone,
    // The questionnaire's id is dropped, as the success screen requests nothing.
    showResult: () => navigate('ContentPersonalizationSuccess'),
  })
  const [answeredPath, setPath] = useState<Path>()
  // Until the first answer the path is derived anew from the questions, so it fills by itself when
  // they arrive and needs no effect. The same fallback is the default in the option handler below,
  // whose updater form builds on the latest path when two presses come before a render.
  const path = answeredPath ?? startPath(questions)
  // It stays the calendar's suggestion when the path forgets its date.
  const [lastPicked, setLastPicked] = useState(now)
  const present = useNow()

  // The date is kept twice, in milliseconds: the path's copy is the answer and goes when its
  // question is dropped, while lastPicked just marks a day in the calendar.
  const pickDate = (picked: string) => {
    const date = toDate(picked).getTime()
    setLastPicked(date)
    setPath(selectDate(questions, path, date))
  }

  return (
    <QuestionnaireScreen
      name="content_personalization_screen"
      title={t('content_personalization.header_title')}
      state={state}
      noDataTitle={t('content_personalization.no_data_popup_title')}
      questions={path.steps.map((step, position) => ({
        key: step.question.id,
        view: (
          <QuestionCard number={position + 1} title={step.question.localizedTitle ?? ''}>
            {step.question.type === 'date' ? (
              <View style={[styles.dateFrame, { borderColor: line }]}>
                <DateField
                  label={t('profileSetup.chooseDate')}
                  date={dayOf(path.date)}
                  marked={lastPicked}
                  minDate={present}
                  onConfirm={(_day, moment) => pickDate(moment)}
                />
              </View>
            ) : (
              <Options
                {...step}
                onPress={(option) =>
                  setPath((latest = path) => selectAnswer(questions, latest, position, option))
                }
              />
            )}
          </QuestionCard>
        ),
      }))}
      canSubmit={isComplete(path)}
      onSubmit={() => submit(answersOf(path))}
    />
  )
}

/** In the dark theme the field has the colour of its card. */
const styles = StyleSheet.create({ dateFrame: { borderWidth: 1, borderRadius: 15 } })
