import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { CustomCalendar, useIsImperial } from '#/components/calendar'
import { PickerField } from '#/components/form/PickerField'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { logInBackground } from '#/shell/analytics'
import { Constants, GlobalConstants } from '#/shell/constants'
import { getDateFormat, toDate } from '#/shell/dates'
import { useAppNavigation } from '#/shell/navigation'
import { HomeActions } from '#/state/home'

import { QuestionCard } from '../form/QuestionCard'
import { QuestionnaireScreen } from '../form/QuestionnaireScreen'
import { useQuestionnaire } from '../form/useQuestionnaire'
import { Options } from './Options'
import { answersOf, isComplete, type Path, selectAnswer, selectDate, startPath } from './pathRules'

function markDone(): Promise<void> {
  logInBackground(Constants.QUESTIONNAIRE_INTERACTION, { completed: 'content_personalization' })
  return keyValueStore.removeItem(GlobalConstants.CP_NOTIFICATION_FIREDATE)
}

export function ContentPersonalizationScreen() {
  const { navigate } = useAppNavigation()
  const { line } = useAppearance()
  const isImperial = useIsImperial()
  const { state, questions, submit } = useQuestionnaire({
    load: HomeActions.getContentPersonalizationApi,
    send: HomeActions.contentPersonalizationApi,
    markDone,
    showResult: () => navigate('ContentPersonalizationSuccess'),
  })
  const [answeredPath, setPath] = useState<Path>()
  const path = answeredPath ?? startPath(questions)
  // It stays the calendar's suggestion when the path forgets its date.
  const [lastPicked, setLastPicked] = useState(() => ({ date: now(), text: '' }))
  const [isCalendarOpen, setCalendarOpen] = useState(false)
  const closeCalendar = () => setCalendarOpen(false)

  const pickDate = async (picked: string) => {
    const date = toDate(picked).getTime()
    setLastPicked({ date, text: await getDateFormat(date) })
    setPath(selectDate(questions, path, date))
    closeCalendar()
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
                <PickerField
                  label={t('profileSetup.chooseDate')}
                  value={path.date === undefined ? '' : lastPicked.text}
                  icon="calendar"
                  onPress={() => setCalendarOpen(true)}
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
    >
      {isCalendarOpen && (
        <CustomCalendar
          notShowTime
          selectedDate={lastPicked.date}
          minDate={now()}
          isImperial={isImperial}
          positive={t('login.ok')}
          positiveOnPress={(picked) => void pickDate(picked)}
          negative={t('login.cancel')}
          negativeOnPress={closeCalendar}
          cancelable
          onDismiss={closeCalendar}
        />
      )}
    </QuestionnaireScreen>
  )
}

/** In the dark theme the field has the colour of its card. */
const styles = StyleSheet.create({ dateFrame: { borderWidth: 1, borderRadius: 15 } })
