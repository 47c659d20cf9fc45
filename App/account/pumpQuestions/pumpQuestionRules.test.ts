/*
 * Plays answers through withAnswer one by one, as the screen does, and checks what toPumpAnswer
 * makes of the result, in the United States and abroad.
 */
import { type PumpAnswers, type PumpQuestion, toPumpAnswer, withAnswer } from './pumpQuestionRules'

type Step = [PumpQuestion, boolean]

const forThisPregnancy: Step[] = [
  ['hasPump', true],
  ['isLunova', false],
  ['thisPregnancy', true],
]
const covered: Step[] = [...forThisPregnancy, ['insuranceCovered', true]]
/**
 * Abroad the insurance isn't asked about, and wasCovered is missing, so false is sent.
 */
const sent = { hasPump: true, isLunova: false, thisPregnancy: true, insuranceCovered: false }

test.each<[string, Step[], boolean, object | undefined]>([
  ['nothing is answered', [], false, undefined],
  ['no insurance is asked for abroad', forThisPregnancy, false, sent],
  ['the insurance is still owed', forThisPregnancy, true, undefined],
  ['all is answered', covered, true, { ...sent, insuranceCovered: true }],
  ['she has no pump after all', [...covered, ['hasPump', false]], true, { hasPump: false }],
  ['she has one again', [...covered, ['hasPump', false], ['hasPump', true]], true, undefined],
  [
    'the insurance question is back',
    [...covered, ['thisPregnancy', false], ['thisPregnancy', true]],
    true,
    undefined,
  ],
])('what is sent when %s', (_, steps, isInUs, answer) => {
  // Answering hasPump again drops the later answers, so after false and then true isLunova is open
  // and nothing is sent.
  const answers = steps.reduce<PumpAnswers>((before, step) => withAnswer(before, ...step), {})
  expect(toPumpAnswer(answers, isInUs)).toEqual(answer)
})
