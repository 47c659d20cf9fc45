import { randomUUID } from 'node:crypto'

import { act, renderHook, waitFor } from '@testing-library/react-native'
import { type PropsWithChildren } from 'react'
import { Provider } from 'react-redux'

import { type TrackingUpload } from '#/state/serverRecords'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'

import { useRequest } from './requests'
import { startTestApp, type TestApp } from './testApp'

let app: TestApp
let babyId: string

beforeAll(async () => {
  app = await startTestApp()
  babyId = app.babyIdOf('Ida')
})
beforeEach(() => app.signIn())
afterEach(() => app.server.faults.clear())
afterAll(() => app.stop())

const nappy = (): TrackingUpload => ({
  id: randomUUID(),
  babyId,
  trackingType: 4,
  batchType: 1,
  trackAt: '2026-02-01T03:00:00+01:00',
})
const save = (entry = nappy()) => HomeActions.trackingApi({ trackings: [entry] })

describe('whoever sends a request hears how that very request ended', () => {
  test('taken: the answer', async () => {
    const entry = nappy()
    const answer = { code: '00', successIds: [entry.id] }
    expect(await app.send(save(entry))).toEqual({ kind: 'success', answer })
  })

  test('refused: the text that the server has for the user', async () => {
    app.server.faults.add({ reply: 'refuse' })
    expect(await app.send(save())).toEqual({ kind: 'refused', message: 'Refused on demand.' })
    app.server.faults.clear()
    // The reply has a good status, and still none of the entries was taken.
    const foreign = await app.send(save({ ...nappy(), babyId: 'of another family' }))
    expect(foreign).toMatchObject({ kind: 'refused', message: expect.any(String) })
  })

  test.each([
    ['the connection breaks', { reply: 'vanish' }],
    ['the reply gets lost', { reply: 'lose' }],
    ['a gateway answers in its place', { reply: { status: 503 } }],
    ['a gateway turns it away', { reply: { status: 403, body: '<html>Request blocked' } }],
    ['something breaks in the server', { reply: { status: 500 } }],
    ["a hotel's sign-in page answers", { reply: { status: 200, body: '<html>Welcome' } }],
  ] as const)('unanswered: %s', async (_what, fault) => {
    app.server.faults.add({ times: 1, ...fault })
    const entry = nappy()
    expect(await app.send(save(entry))).toMatchObject({ kind: 'unanswered' })
    expect(app.store.getState().home.trackingApiFailure).toBe(true)
    expect(await app.send(save(entry))).toMatchObject({ kind: 'success' })
  })

  test('unanswered: a newer request of its kind took over', async () => {
    const outcomes = await Promise.all([app.send(save()), app.send(save())])
    expect(outcomes.map(({ kind }) => kind)).toEqual(['unanswered', 'success'])
  })

  test('uploads of entries saved offline never replace each other', async () => {
    const upload = () => app.send(HomeActions.localTrackingApi('', { trackings: [nappy()] }))
    const outcomes = await Promise.all([upload(), upload(), upload()])
    expect(outcomes.map(({ kind }) => kind)).toEqual(['success', 'success', 'success'])
  })
})

describe('a screen', () => {
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={app.store}>{children}</Provider>
  )

  test('sees its own request pending, and then how it ended', async () => {
    const { result } = await renderHook(() => useRequest(UserActions.getUserProfile), { wrapper })
    expect(result.current).toMatchObject({ pending: false, outcome: undefined })

    await act(async () => void result.current.send())
    expect(result.current.pending).toBe(true)
    await waitFor(() => expect(result.current.pending).toBe(false))
    expect(result.current.outcome).toMatchObject({
      kind: 'success',
      answer: { mother: { memberId: 'nora' } },
    })
  })

  test('that sends again is told about the second request only', async () => {
    const { result } = await renderHook(() => useRequest(HomeActions.trackingApi), { wrapper })
    const [first, second] = [nappy(), nappy()]
    await act(async () => {
      void result.current.send({ trackings: [first] })
      await result.current.send({ trackings: [second] })
    })
    expect(result.current.outcome).toMatchObject({ answer: { successIds: [second.id] } })
  })
})
