import { type PropsWithChildren } from 'react'
import { act, renderHook, waitFor } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { replaceClock } from '#/platform/clock'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { type Timeline } from '#/storage/records'
import { plainStore } from '#/testing/plainStore'

import { findSliceToShow } from './timeSlices'
import { useArticles } from './useArticles'

const slice = (id: string, startDate: string, endDate: string): Timeline => ({
  id,
  label: id,
  url: id,
  startDate,
  endDate,
})
const slices = [
  slice('first', '2026-01-01T00:00:00Z', '2026-02-01T00:00:00Z'),
  slice('second', '2026-01-15T00:00:00Z', '2026-03-01T00:00:00Z'),
]

test.each([
  ['2026-01-20T00:00:00Z', '', 'first'],
  ['2026-02-01T00:00:00Z', '', 'second'],
  ['2026-01-01T00:00:00Z', '2026-01-20', undefined],
  ['2026-04-01T00:00:00Z', '2026-01-01', 'second'],
  ['2026-04-01T00:00:00Z', '2026-05-01', undefined],
  ['2026-04-01T00:00:00Z', undefined, undefined],
])('at %s, a baby of %s is in the slice %s', (time, birthday, id) => {
  expect(findSliceToShow(slices, birthday, Date.parse(time))?.id).toBe(id)
})

test.each([
  ['Thu, 01 Jan 2026 00:00:00 GMT', 'Sun, 01 Feb 2026 00:00:00 GMT'],
  ['2026-01-01T00:00:00.0Z', '2026-02-01T00:00:00.5Z'],
  ['2026-01-01', String(Date.parse('2026-02-01T00:00:00Z'))],
])('a slice from %s to %s is found', (startDate, endDate) => {
  const written = [slice('newborn', startDate, endDate), ...slices]
  expect(findSliceToShow(written, '2026-01-01', Date.parse('2026-01-20'))?.id).toBe('newborn')
})

const answer = (currentPage: number, ...titles: string[]) =>
  HomeActions.getArticlesSuccess({
    items: titles.map((title) => ({ id: title, title })),
    _meta: { currentPage, pageCount: 3, perPage: 2, totalCount: 5 },
  })

function open() {
  const store = plainStore()
  const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>
  const { result } = renderHook(useArticles, { wrapper })
  const dispatch = (...[action]: Parameters<typeof store.dispatch>) =>
    act(() => void store.dispatch(action))
  const titles = () => result.current.articles.map(({ title }) => title)
  return { store, result, dispatch, titles }
}

test('pages follow one another, and all of them are there after a start without a network', async () => {
  const { dispatch, titles } = open()
  dispatch(answer(1, 'a', 'b'))
  dispatch(answer(2, 'c', 'd'))
  dispatch(HomeActions.getArticlesFailure())
  expect(titles()).toEqual(['a', 'b', 'c', 'd'])

  const next = open()
  await waitFor(() => expect(next.titles()).toEqual(['a', 'b', 'c', 'd']))
  next.dispatch(answer(1, 'e'))
  expect(next.titles()).toEqual(['e'])
})

test('the end of the list asks for the next page of the present slice', () => {
  const restoreClock = replaceClock(() => Date.parse('2026-01-20T00:00:00Z'))
  const { store, result, dispatch } = open()
  const sent = jest.spyOn(store, 'dispatch')
  const reachEnd = () => {
    sent.mockClear()
    act(() => result.current.loadMore())
    return sent.mock.calls.map(([action]) => action)
  }
  dispatch(HomeActions.getTimeSlicesSuccess(slices))
  dispatch(answer(2, 'c', 'd'))
  expect(reachEnd()).toEqual([])
  dispatch(AppActions.checkInternetConnection(true))
  expect(reachEnd()).toMatchObject([{ type: 'GET_ARTICLES', articleId: 'first', page: 3 }])
  dispatch(answer(3, 'e'))
  expect(reachEnd()).toEqual([])
  restoreClock()
})
