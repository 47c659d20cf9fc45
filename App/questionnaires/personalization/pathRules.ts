/** Each option names the question that follows it, so the questions asked (the path) depend on the answers. */
import {
  type QuestionnaireAnswerItem,
  type QuestionnaireOption,
  type QuestionnaireQuestion,
} from '#/state/serverRecords'

import { answerItem } from '../form/answerItem'

type Questions = readonly QuestionnaireQuestion[]

export interface Step {
  question: QuestionnaireQuestion
  /** The texts of the chosen options, in the order of choosing. */
  choices: readonly string[]
}

export interface Path {
  steps: readonly Step[]
  /** Answers every date question of the path; milliseconds since 1970. */
  date?: number
}

export type ShownOption = QuestionnaireOption & { localizedContent: string }

const fewestTicks = 3

/** A date has no options to name the next question: the one in this place leads to the one after it. */
const orderOfDate = 3

const unanswered = (question: QuestionnaireQuestion): Step => ({ question, choices: [] })

const isDate = ({ question }: Step) => question.type === 'date'

/** The server writes an id as a number or as text. */
const hasId = (question: QuestionnaireQuestion, id: unknown) =>
  (typeof id === 'string' || typeof id === 'number') && String(question.id) === String(id)

export function startPath(questions: Questions): Path {
  return { steps: questions.slice(0, 1).map(unanswered) }
}

export function shownOptions({ options = [] }: QuestionnaireQuestion): ShownOption[] {
  return options.filter(
    (option): option is ShownOption =>
      Boolean(option.localizedContent) && option.localizedContent !== '<NoShow>',
  )
}

/** A question that offers fewer options than it asks for could never be finished. */
function fewestChoices(question: QuestionnaireQuestion): number {
  if (question.type !== 'checkbox') return 1
  return Math.min(fewestTicks, shownOptions(question).length || fewestTicks)
}

function choose({ question, choices }: Step, text: string): Step {
  if (question.type === 'radio') return { question, choices: [text] }
  const others = choices.filter((choice) => choice !== text)
  return { question, choices: choices.includes(text) ? others : [...others, text] }
}

/** A press on an option of the question at that position of the path. */
export function selectAnswer(
  questions: Questions,
  path: Path,
  position: number,
  { localizedContent, jumpLogic }: ShownOption,
): Path {
  const upToHere = path.steps
    .slice(0, position + 1)
    .map((step, at) => (at === position ? choose(step, localizedContent) : step))
  const targetPosition = path.steps.findIndex(({ question }) => hasId(question, jumpLogic))
  const target = questions.find((question) => hasId(question, jumpLogic))
  // A jump backwards changes nothing, so no question is asked twice.
  const rest =
    targetPosition >= 0
      ? path.steps.slice(Math.max(targetPosition, position + 1))
      : target
        ? [unanswered(target)]
        : []
  const steps = [...upToHere, ...rest]
  return { steps, date: steps.some(isDate) ? path.date : undefined }
}

export function selectDate(questions: Questions, { steps }: Path, date: number): Path {
  const next = questions.find(({ order }) => order === orderOfDate + 1)
  const goesOn =
    next !== undefined &&
    steps.at(-1)?.question.order === orderOfDate &&
    !steps.some(({ question }) => hasId(question, next.id))
  return { steps: goesOn ? [...steps, unanswered(next)] : steps, date }
}

export function isComplete({ steps, date }: Path): boolean {
  const isAnswered = (step: Step) =>
    isDate(step) ? date !== undefined : step.choices.length >= fewestChoices(step.question)
  return steps.length > 0 && steps.every(isAnswered)
}

/** Of a complete path. */
export function answersOf({ steps, date = 0 }: Path): QuestionnaireAnswerItem[] {
  const valueOf = (step: Step) => {
    if (isDate(step)) return String(Math.floor(date / 1000))
    return step.question.type === 'radio' ? step.choices[0] : step.choices
  }
  return steps.map((step) => answerItem(step.question, valueOf(step), ['minLimit']))
}
