/*
 * Checks `isLowAnswer` against the labels that the first confidence question really offers, so
 * changed app texts are covered too.
 */
import { confidenceQuestionnaire, isLowAnswer } from './questionnaires'

test.each(['en', 'de', 'ar'] as const)('only one or two stars are low, in %s too', (language) => {
  const labels = confidenceQuestionnaire(language).questions[0]?.options ?? []
  const verdicts = labels.map(({ localizedDescription }) => isLowAnswer(localizedDescription))
  expect(verdicts).toEqual([true, true, false, false, false])
})
