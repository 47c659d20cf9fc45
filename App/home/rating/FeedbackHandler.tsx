import { useEffect, useLayoutEffect, useRef, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { now } from '#/platform/clock'
import { doubleTap } from '#/shell/doubleTap'
import { useAppNavigation } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'
import { countEntriesUpTo } from '#/storage/entries'

import { FeedbackDialog } from './FeedbackDialog'
import {
  followRatingAnswer,
  type RatingAnswer,
  type RatingQuestion,
  ratingQuestionProps,
} from './ratingQuestions'
import { entriesBeforeRating, isRatingDue } from './ratingRules'
import { readAnswers, storeAnswer } from './storedAnswers'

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
  const [question, setQuestion] = useState<RatingQuestion>()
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

  const answerRating = (answer: RatingAnswer) => {
    // A check that began before this answer would ask again.
    cancelCheck.current?.()
    // The next question has its buttons in the same places.
    doubleTap.frontChanged()
    setQuestion(answer === 'no' ? 'feedback' : undefined)
    followRatingAnswer(answer)
    storeAnswer(answer).catch(console.warn)
  }

  const answerFeedback = (answer: RatingAnswer) => {
    setQuestion(undefined)
    if (answer === 'yes') navigate('Feedback', { isFrom: 'MyBabyScreen' })
  }

  if (!question) return null
  const answer = question === 'rating' ? answerRating : answerFeedback
  return <Question key={question} question={question} onAnswer={answer} />
}

interface QuestionProps {
  question: RatingQuestion
  onAnswer: (answer: RatingAnswer) => void
}

function Question({ question, onAnswer }: QuestionProps) {
  useLayoutEffect(() => {
    if (question === 'rating') doubleTap.changedByItself()
  }, [question])
  return <FeedbackDialog {...ratingQuestionProps(question, onAnswer)} />
}
