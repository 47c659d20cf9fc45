/** The two questions that the dashboard and the More tab ask: does the user love the app, and if not, will she say why? */
import { t } from '#/i18n'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'

import { storeReviewDialog } from './storeReviewDialog'

export type RatingQuestion = 'rating' | 'feedback'
export type RatingAnswer = 'yes' | 'no'

/** The title and the buttons of a question, as a dialog takes them. */
export function ratingQuestionProps(
  question: RatingQuestion,
  onAnswer: (answer: RatingAnswer) => void,
) {
  return {
    feedbackTitle: t(question === 'rating' ? 'feedback_popup.title' : 'feedback_popup.title1'),
    negative: t('feedback_popup.no'),
    negativeOnPress: () => onAnswer('no'),
    positive: t('feedback_popup.yes'),
    positiveOnPress: () => onAnswer('yes'),
  }
}

/** Logs the answer to the first question. A yes leads on to the app store's rating. */
export function followRatingAnswer(answer: RatingAnswer): void {
  if (answer === 'yes') void storeReviewDialog()
  logInBackground(Constants.FEEDBACK, { button: `do_you_love_our_app_${answer}` })
}
