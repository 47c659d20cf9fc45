import { type QuestionnaireAnswerItem, type QuestionnaireQuestion } from '#/state/serverRecords'

const shownOnly = ['id', 'options', 'order', 'pageGroup', 'questionTitles', 'localizedTitle']

/** The server wants the question back with its answer, less the members that serve to show it. */
export function answerItem(
  question: QuestionnaireQuestion,
  value: unknown,
  alsoWithout: readonly string[] = [],
): QuestionnaireAnswerItem {
  const without = [...shownOnly, ...alsoWithout]
  const kept = Object.entries(question).filter(([name]) => !without.includes(name))
  return {
    ...Object.fromEntries(kept),
    questionId: question.id,
    title: question.localizedTitle,
    value,
  }
}
