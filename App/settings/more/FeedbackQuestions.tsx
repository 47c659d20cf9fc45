import { useState } from 'react'

import { Dialog } from '#/components/dialog'
import { storeReviewDialog } from '#/home'
import { t } from '#/i18n'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { useAppNavigation } from '#/shell/navigation'

/** Asks whether the user loves the app: a yes leads to the store's rating, a no to our own feedback. */
export function FeedbackQuestions({ onClose }: { onClose: () => void }) {
  const { navigate } = useAppNavigation()
  const [isFirst, setFirst] = useState(true)

  function answerFirst(answer: 'yes' | 'no') {
    if (answer === 'yes') {
      onClose()
      void storeReviewDialog()
    } else setFirst(false)
    logInBackground(Constants.FEEDBACK, { button: `do_you_love_our_app_${answer}` })
  }

  function answerSecond(answer: 'yes' | 'no') {
    onClose()
    if (answer === 'yes') navigate('Feedback', { isFrom: 'MoreScreen' })
  }

  const answer = isFirst ? answerFirst : answerSecond
  return (
    <Dialog
      // A dialog of its own for each question, so that a double tap doesn't answer both.
      key={String(isFirst)}
      isAppIcon
      isFeedback
      buttonStyle
      feedbackTitle={t(isFirst ? 'feedback_popup.title' : 'feedback_popup.title1')}
      negative={t('feedback_popup.no')}
      negativeOnPress={() => answer('no')}
      positive={t('feedback_popup.yes')}
      positiveOnPress={() => answer('yes')}
    />
  )
}
