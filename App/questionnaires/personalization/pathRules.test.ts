/*
 * Tests the rules that turn presses into a path of questions, and a path into answers. Most cases
 * share seven questions, replay a list of presses from the starting path and compare the outcome
 * as a short text. The rules are called directly, without a screen.
 */
import { type QuestionnaireQuestion } from '#/state/serverRecords'

import { answersOf, isComplete, type Path, selectAnswer, selectDate, startPath } from './pathRules'

/**
 * Ids count from 1, so question 3 is the date, 4 the checkboxes and 6 the unknown type.
 */
const types = ['radio', 'radio', 'date', 'checkbox', 'radio', 'unheard of', 'radio']
const questions = types.map((type, index): QuestionnaireQuestion => {
  const id = index + 1
  // Every question has a minLimit of 1, yet the checkboxes of question 4 want three ticks. The
  // weight stands for a member that the app does not know and has to send back.
  return { id, order: id, type, localizedTitle: `Q${id}`, minLimit: 1, pageGroup: 1, weight: 2 }
})

/** The question's id, where the option leads, and its text. */
type Press = [id: number, jumpLogic?: unknown, text?: string] | 'date'

/**
 * The 999 milliseconds show that seconds are cut and not rounded: the answer expected below is
 * 1800000000, not 1800000001.
 */
const date = 1_800_000_000_999

const walk = (...presses: Press[]) =>
  presses.reduce((path: Path, press) => {
    if (press === 'date') return selectDate(questions, path, date)
    const [id, jumpLogic, localizedContent = 'a'] = press
    // A press has to name a question that is already on the path; for another one findIndex gives
    // -1.
    const position = path.steps.findIndex(({ question }) => question.id === id)
    return selectAnswer(questions, path, position, { localizedContent, jumpLogic })
  }, startPath(questions))

/**
 * '1b 7' means that question 1 is answered with b and 7 is still open. A date question shows just
 * its id, answered or not.
 */
const written = ({ steps }: Path) =>
  steps.map(({ question, choices }) => `${question.id}${choices.join('')}`).join(' ')

// prettier-ignore
test.each<[string, Press[], string, boolean]>([
  ['another branch drops what followed', [[1, 2], [2, 5], [5], [1, 7, 'b']], '1b 7', false],
  ['a skip keeps the answers after it', [[1, 2], [2, 5], [5], [1, '5', 'b']], '1b 5a', true],
  ['a question comes back unanswered', [[1, 2], [2], [1, 5], [1, 2]], '1a 2', false],
  ['a jump to nowhere ends the path', [[1, 2], [1, 99]], '1a', true],
  ['a jump in a circle asks nothing twice', [[1, 2], [2, 1], [2, 2, 'b']], '1a 2b', true],
  ['two ticks are too few', [[1, 4], [4, '', 'c'], [4, '', 'a']], '1a 4ca', false],
  ['three ticks are enough', [[1, 4], [4, '', 'c'], [4, '', 'a'], [4, '', 'b']], '1a 4cab', true],
  ['one choice answers an unknown type', [[1, 6], [6]], '1a 6a', true],
  ['an emptied list is no answer', [[1, 6], [6], [6]], '1a 6', false],
  ['the date leads on, once', [[1, 3], 'date', 'date'], '1a 3 4', false],
  ['the date leads to nothing already asked', [[1, 4], [4, 3], 'date'], '1a 4a 3', false],
])('%s', (_, presses, steps, complete) => {
  // In the first row, 1 leads to 2 and 2 to 5. Answering 1 anew with a jump to 7 drops both, and
  // the open question 7 leaves the path incomplete.
  const path = walk(...presses)
  expect([written(path), isComplete(path)]).toEqual([steps, complete])
})

test('where there are only two options, two ticks are enough', () => {
  // The '<NoShow>' entry must not count as a third option, or two ticks would be too few.
  const options = ['a', 'b', '<NoShow>'].map((localizedContent) => ({ localizedContent }))
  const question = { id: 1, type: 'checkbox', options }
  const isDone = (...choices: string[]) => isComplete({ steps: [{ question, choices }] })
  expect([isDone('a'), isDone('a', 'b')]).toEqual([false, true])
})

test('the date is forgotten with its question', () => {
  // Choosing the same branch again keeps the date. The detour over question 2 drops question 3,
  // which then returns without one.
  expect(walk([1, 3], 'date', [1, 3]).date).toBe(date)
  expect(walk([1, 3], 'date', [1, 2], [1, 3]).date).toBeUndefined()
})

test('answers go back in the form of their type, with the members that the app does not know', () => {
  // Question 4 can be ticked because the date leads on to it. The ticks are expected in the order
  // they were made.
  const path = walk([1, 3], 'date', [4, '', 'c'], [4, '', 'a'], [4, '', 'b'])
  expect(answersOf(path)).toEqual([
    { questionId: 1, title: 'Q1', type: 'radio', weight: 2, value: 'a' },
    { questionId: 3, title: 'Q3', type: 'date', weight: 2, value: '1800000000' },
    { questionId: 4, title: 'Q4', type: 'checkbox', weight: 2, value: ['c', 'a', 'b'] },
  ])
})
