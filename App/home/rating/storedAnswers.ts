/** What the user has said to the rating question, on this phone. */
import { dayOf } from '#/components/calendar/days'
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'

import { type RatingAnswers } from './ratingRules'

const keys = { show: 'ShowFeedback', day: 'FeedbackDate', refusals: 'negativeFeedbackCount' }

export async function readAnswers(): Promise<RatingAnswers> {
  const [show, answerDay = null, refusals] = await keyValueStore.multiGet([
    keys.show,
    keys.day,
    keys.refusals,
  ])
  return { isAnswered: show === 'false', answerDay, refusals: Number(refusals) || 0 }
}

export async function storeAnswer(answer: 'yes' | 'no'): Promise<void> {
  await keyValueStore.multiSet([
    [keys.show, 'false'],
    [keys.day, dayOf(now())],
  ])
  if (answer === 'yes') return
  const { refusals } = await readAnswers()
  await keyValueStore.setItem(keys.refusals, String(refusals + 1))
}
