/** The questions about her pump. Each shows once the one before it is answered. */
import { type PumpQuestionAnswer } from '#/state/serverRecords'

export type PumpQuestion = keyof PumpQuestionAnswer

export interface PumpAnswers extends Partial<PumpQuestionAnswer> {
  /** The last answer about the insurance, which is sent even after its question has gone. */
  wasCovered?: boolean
}

export function shownQuestions(answers: PumpAnswers, isInUs: boolean): PumpQuestion[] {
  const questions: PumpQuestion[] = ['hasPump']
  if (answers.hasPump) questions.push('isLunova')
  if (answers.isLunova !== undefined) questions.push('thisPregnancy')
  if (answers.thisPregnancy && isInUs) questions.push('insuranceCovered')
  return questions
}

/** A question that goes and comes back has to be answered again. */
export function withAnswer(
  answers: PumpAnswers,
  question: PumpQuestion,
  value: boolean,
): PumpAnswers {
  switch (question) {
    case 'hasPump':
      return { hasPump: value, wasCovered: answers.wasCovered }
    case 'isLunova':
      return { ...answers, isLunova: value }
    case 'thisPregnancy':
      return { ...answers, thisPregnancy: value, insuranceCovered: undefined }
    case 'insuranceCovered':
      return { ...answers, insuranceCovered: value, wasCovered: value }
  }
}

/** Nothing while a question that shows is unanswered. */
export function toPumpAnswer(
  answers: PumpAnswers,
  isInUs: boolean,
): PumpQuestionAnswer | undefined {
  const isOpen = (question: PumpQuestion) => answers[question] === undefined
  if (shownQuestions(answers, isInUs).some(isOpen)) return undefined
  const { hasPump = false, isLunova, thisPregnancy, wasCovered = false } = answers
  return hasPump ? { hasPump, isLunova, thisPregnancy, insuranceCovered: wasCovered } : { hasPump }
}
