import { act, fireEvent, screen, within } from '@testing-library/react-native'

import { startTestApp, type TestApp } from '#/services/testApp'
import { GlobalConstants } from '#/shell/constants'
import { changeStoredList, readStoredList } from '#/storage/storedList'
import { isBackAtTabs, openOneOf, press, shows, signInWithBaby } from '#/testing/screens'

import { BreastfeedingConfidenceScreen, BreastfeedingConfidenceSuccess } from '..'
import { stepAt } from './confidenceRules'

// At x = 10 the share is 10 / 300 * 5 = 0.17, rounded up to 1; mirrored it is 290 / 300 * 5 =
// 4.83, so 5. The last two rows lie outside the track and are held to the nearest end.
test.each([
  [10, false, 1],
  [10, true, 5],
  [150, false, 3],
  [-40, false, 1],
  [900, false, 5],
])('a finger at %p of 300 (mirrored: %p) is on step %p', (x, isRtl, step) => {
  expect(stepAt(x, 300, isRtl)).toBe(step)
})

describe('the screens', () => {
  let app: TestApp
  beforeEach(async () => {
    app = await startTestApp()
    await signInWithBaby(app)
  })
  afterEach(() => app.stop())

  const screens = { BreastfeedingConfidenceScreen, BreastfeedingConfidenceSuccess }
  // The same star labels occur under every question, so the search is confined to the group of the
  // one named.
  const rate = (question: string, label: string) =>
    fireEvent.press(within(screen.getByLabelText(question)).getByRole('radio', { name: label }))

  test("answers a prompt's questionnaire, and judges only by its own result", async () => {
    const prompts = GlobalConstants.BCA_AFTER_BIRTH_NOTIFICATION
    await changeStoredList(prompts, () => [{ id: 'twin', completed: 'false' }])
    const first = { id: 'a', order: '0', localizedTitle: 'First', type: 7, pageGroup: 1 }
    app.answerOnce('GET /api/rest/questionnaire', {
      id: 'q',
      questions: [first, null, { id: 'b' }],
    })
    // A hasLevel3 that is neither true nor false has to count as a failed request, not as a
    // judgement of either kind.
    app.answerOnce('/result', { hasLevel3: 'perhaps', result: [] })
    await openOneOf(app, screens, 'BreastfeedingConfidenceScreen', {
      babyId: 'twin',
      bca: 'postBca',
    })
    await shows('First.')
    rate('question1', 'One Star')
    // Changing the first answer must replace it: the submission below holds Three Stars alone.
    rate('question1', 'Three Stars')
    expect(screen.getByRole('button', { name: 'SUBMIT' })).toBeDisabled()
    rate('question2', 'Five Stars')
    await press('SUBMIT')

    await shows(/Something went wrong/)
    expect(screen.queryByText(/high level|low scores/)).toBeNull()
    // The null question is gone, and order and pageGroup are not sent back. The second question
    // had no title, so its answer has none.
    expect(app.server.store.all('submissions').at(-1)?.body).toEqual({
      questionnaireId: 'q',
      answerDuration: expect.any(Number),
      answers: [
        { questionId: 'a', title: 'First', type: 7, value: 'Three Stars' },
        { questionId: 'b', value: 'Five Stars' },
      ],
      properties: [],
      tags: [],
    })
    expect(await readStoredList(prompts)).toEqual([{ id: 'twin', completed: 'true' }])
    await press('Retry')
    await shows(/high level/)
  })

  test.each([
    [false, /You're offline/],
    [true, /Something went wrong/],
  ])('without questions (online: %p) it says why and closes', async (isOnline, reason) => {
    app.answerOnce('rest/questionnaire', { id: 'q', questions: [] })
    // The connection must be set before the screen opens, since useQuestionnaire reads it for its
    // starting state and does not load when offline.
    await act(async () => app.setOnline(isOnline))
    await openOneOf(app, screens, 'BreastfeedingConfidenceScreen')
    await shows(reason)
    await press('OK')
    await isBackAtTabs()
  })
})
