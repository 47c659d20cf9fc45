import { useEffect, useRef, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { logInBackground } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { doubleTap } from '#/shell/doubleTap'
import { useAppNavigation } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'
import { countEntriesUpTo } from '#/storage/entries'

import { FeedbackDialog } from './FeedbackDialog'
import { entriesBeforeRating, isRatingDue } from './ratingRules'
import { readAnswers, storeAnswer } from './storedAnswers'
import { storeReviewDialog } from './storeReviewDialog'

const pause = 100

/** Whether to ask now. False if the stored answers or entries can't be read. */
async function viewFeedback(babyId = ''): Promise<boolean> {
  try {
    const entryCount = await countEntriesUpTo(babyId, entriesBeforeRating)
    return isRatingDue(await readAnswers(), entryCount, now())
  } catch {
    return false
  }
}

/** Asks whether the user loves the app, and then for her rating or her feedback. */
export function FeedbackHandler({ endedDownloads }: { endedDownloads: number }) {
  const { navigate } = useAppNavigation()
  const isInFront = useIsFocused()
  const babyId = useAppSelector(({ home }) => home.selected_baby.babyId)
  const [question, setQuestion] = useState<'rating' | 'feedback'>()
  const cancelCheck = useRef<() => void>(undefined)

  useEffect(() => {
    if (!isInFront) return
    let isCurrent = true
    const timer = setTimeout(() => {
      void viewFeedback(babyId).then((isDue) => {
        if (!isCurrent) return
        setQuestion((shown) => (shown === 'feedback' ? shown : isDue ? 'rating' : undefined))
      })
    }, pause)
    cancelCheck.current = () => {
      isCurrent = false
      clearTimeout(timer)
    }
    return cancelCheck.current
  }, [isInFront, babyId, endedDownloads])

  const answerRating = (answer: 'yes' | 'no') => {
    // A check that began before this answer would ask again.
    cancelCheck.current?.()
    // The next question has its buttons in the same places.
    doubleTap.frontChanged()
    setQuestion(answer === 'no' ? 'feedback' : undefined)
    if (answer === 'yes') void storeReviewDialog()
    storeAnswer(answer).catch(console.warn)
    logInBackground(Constants.FEEDBACK, { button: `do_you_love_our_app_${answer}` })
  }

  const answerFeedback = (answer: 'yes' | 'no') => {
    setQuestion(undefined)
    if (answer === 'yes') navigate('Feedback', { isFrom: 'MyBabyScreen' })
  }

  if (!question) return null
  const isRating = question === 'rating'
  const answer = isRating ? answerRating : answerFeedback
  return (
    <FeedbackDialog
      key={question}
      feedbackTitle={t(isRating ? 'feedback_popup.title' : 'feedback_popup.title1')}
      negative={t('feedback_popup.no')}
      negativeOnPress={() => answer('no')}
      positive={t('feedback_popup.yes')}
      positiveOnPress={() => answer('yes')}
    />
  )
}
