import { useState } from 'react'

import { Dialog } from '#/components/dialog'
import {
  followRatingAnswer,
  type RatingAnswer,
  type RatingQuestion,
  ratingQuestionProps,
} from '#/home'
import { useAppNavigation } from '#/shell/navigation'

/** Asks whether the user loves the app: a yes leads to the store's rating, a no to our own feedback. */
export function FeedbackQuestions({ onClose }: { onClose: () => void }) {
  const { navigate } = useAppNavigation()
  const [question, setQuestion] = useState<RatingQuestion>('rating')

  function answerRating(answer: RatingAnswer) {
    if (answer === 'yes') onClose()
    else setQuestion('feedback')
    followRatingAnswer(answer)
  }

  function answerFeedback(answer: RatingAnswer) {
    onClose()
    if (answer === 'yes') navigate('Feedback', { isFrom: 'MoreScreen' })
  }

  const answer = question === 'rating' ? answerRating : answerFeedback
  return (
    <Dialog
      // A dialog of its own for each question, so that a double tap doesn't answer both.
      key={question}
      isAppIcon
      isFeedback
      buttonStyle
      {...ratingQuestionProps(question, answer)}
    />
  )
}
