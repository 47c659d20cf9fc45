/*
 * Collects a star rating and a note, and sends them with details of the app and the device. The
 * button runs `send` through `useAttempt`, which supplies the busy state and the problem behind
 * the error dialog. Success opens a thank-you dialog instead, and its button leaves the screen.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Button } from '#/components/button'
import { Dialog, ErrorDialog } from '#/components/dialog'
import { useAttempt } from '#/components/form/useAttempt'
import { HeaderTitle } from '#/components/headers'
import { CustomTextInput } from '#/components/input'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { MenuDrawing } from '#/Images/menu'
import { now } from '#/platform/clock'
import { deviceInfo } from '#/platform/device'
import { sendRequest } from '#/services/requests'
import { GlobalConstants } from '#/shell/constants'
import { timestampOf } from '#/shell/dates'
import { showFailureAlert } from '#/shell/failures'
import { locale } from '#/shell/locale'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { getPackageVersion } from '#/shell/utilities'
import { HomeActions } from '#/state/home'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { type FeedbackRequest } from '#/state/serverRecords'

import { StarRating } from './StarRating'

/**
 * Reads the version, the device and the clock when called, so the timestamp is that of sending,
 * not of opening the screen. The first hyphen of the locale becomes an underscore: 'pt-BR' goes
 * out as 'pt_BR'.
 */
function toFeedbackRequest(rating: number, text: string): FeedbackRequest {
  const { os, osVersion, model } = deviceInfo()
  return {
    locale: locale().replace('-', '_'),
    text,
    rating,
    appVersion: getPackageVersion(),
    os,
    osVersion,
    device: model,
    timeStamp: timestampOf(now()),
  }
}

/** One to five stars and a note, for the makers of the app. */
export function Feedback() {
  const isFrom = useAppRoute<'Feedback'>().params?.isFrom
  const { navigate, goBack } = useAppNavigation()
  const { isDark, inset } = useAppearance()
  const dispatch = useAppDispatch()
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  // Zero means that no star is chosen yet. It keeps the button disabled, so a request carries a
  // rating from 1 to 5.
  const [rating, setRating] = useState(0)
  const [feedbackText, setFeedbackText] = useState('')
  // Going back from the thank-you dialog only lowers this flag and leaves the form as it was, with
  // its rating and text. The dialog's own button goes through `onClose` and navigates.
  const [isThanking, setThanking] = useState(false)
  const { attempt, isBusy, problem, dismiss } = useAttempt('Feedback')

  // `closing` is looked at only after the request has settled, because it can be aborted while the
  // request is under way. A failure then shows an alert from outside this screen and returns
  // nothing; otherwise 'failed' is handed back to the attempt.
  async function send(closing: AbortSignal) {
    const request = HomeActions.addFeedback(toFeedbackRequest(rating, feedbackText))
    const { kind } = await sendRequest(dispatch, request)
    if (kind === 'success') setThanking(true)
    else if (closing.aborted) showFailureAlert()
    else return 'failed'
  }

  // Lowers the flag before navigating, so the dialog doesn't stay open if this screen remains
  // mounted. Only 'MyBabyScreen' counts as an origin: a missing or different `isFrom` leads to
  // 'MoreScreen'.
  function onClose() {
    setThanking(false)
    navigate(isFrom === 'MyBabyScreen' ? 'MyBabyScreen' : 'MoreScreen')
  }

  // Sending needs a rating and a connection, while the note may stay empty.
  return (
    <Screen
      name="feedback_screen"
      header={<HeaderTitle title={t('feedback.header_title')} onBackPress={goBack} />}
      footer={
        <Button
          title={t('feedback.button_text').toUpperCase()}
          disabled={rating === 0 || !isOnline}
          onPress={() => void attempt(send)}
          style={styles.send}
        />
      }
      isBusy={isBusy}
      contentStyle={styles.content}
    >
      <View style={styles.rating}>
        <MenuDrawing kind={GlobalConstants.MORE_TYPE_FEEDBACK} size={96} isDark={isDark} />
        <AppText font="bold_20" align="center" style={styles.question}>
          {t('feedback.rating_text')}
        </AppText>
        <StarRating label={t('feedback.rating_text')} rating={rating} getSelected={setRating} />
      </View>
      <AppText font="bold_16">{t('feedback.feedback_text')}</AppText>
      <CustomTextInput
        value={feedbackText}
        onChangeText={(_, text) => setFeedbackText(text)}
        placeholder={t('feedback.input_placeholder')}
        multiline
        maxLength={1000}
        maxHeight={200}
        returnKeyType="next"
        enableDoneButton
        inputStyle={[styles.note, { backgroundColor: inset, borderColor: inset }]}
      />
      {isThanking && (
        <Dialog
          title={t('feedback.success_feedback_text')}
          positive={t('feedback.button_title')}
          positiveOnPress={onClose}
          onBack={() => setThanking(false)}
        />
      )}
      {problem && <ErrorDialog onClose={dismiss} />}
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, padding: 16 },
  rating: { alignItems: 'center', paddingVertical: 8 },
  question: { marginTop: 16 },
  note: { minHeight: 96, paddingVertical: 14, paddingHorizontal: 14, borderRadius: 14 },
  send: { minHeight: 48, marginVertical: 12 },
})
