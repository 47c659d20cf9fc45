/*
 * Runs the article screens inside a freshly started test app and checks what a user would see. The
 * app's server can be told to refuse a request or to give a chosen answer once, and such replies
 * are queued before the step that sends the request. After that a test opens a screen, presses or
 * scrolls, and waits for the text that proves the outcome. Some tests also look at the store or at
 * what was shared, where the screen alone can't tell.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { replaceClock } from '#/platform/clock'
import { shared } from '#/platform/share/index.test-twin'
import { startTestApp, type TestApp } from '#/services/testApp'
import { NavigationService } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { isBackAtTabs, openScreen, patience, press, shows, signInWithBaby } from '#/testing/screens'

import { ArticleDetailsScreen, ProblemSolver, SearchArticles } from '.'

let app: TestApp
beforeEach(async () => {
  app = await startTestApp()
  await signInWithBaby(app)
})
afterEach(() => app.stop())

const failure = /Something went wrong/
const openArticle = (articleId: string) =>
  openScreen(app, ArticleDetailsScreen, 'ArticleDetailsScreen', { articleId })

test('a failed article says so, and can be shared only once it is there', async () => {
  // One refusal only, so that the same request succeeds when Retry sends it again.
  app.server.faults.add({ matching: 'rest/article/', times: 1, reply: 'refuse' })
  await openArticle('sore')
  await shows(failure)
  await press('Share')
  // The share button is disabled while there is no article, so this press must leave nothing
  // behind.
  expect(shared).toEqual([])

  await press('Retry')
  await shows('When feeding hurts')
  await press('Share')
  const message = expect.stringMatching(
    /\.example\/read \n\n.*\nWhen feeding hurts Article \nridareDizivi:\/\/open\?screen=ArticleDetailScreen&articleId=sore$/,
  )
  expect(shared).toEqual([{ title: 'When feeding hurts', message }])

  // The same screen gets another id here. Its state must start afresh, or the first article would
  // stay.
  await act(async () => NavigationService.navigate('ArticleDetailsScreen', { articleId: 'naps' }))
  await shows('Naps find their own rhythm')
})

test('the heart follows the server, also for an article with mistyped fields', async () => {
  // Since the id is null, the favourite request has to fall back on the id from the route, which
  // is why the next answer is queued for "markAsFav/sore".
  app.answerOnce('rest/article/', { id: null, title: 7, abstract: 'Still readable', content: [] })
  app.answerOnce('markAsFav/sore', { errorMessages: ['No'] })
  await openArticle('sore')
  await shows('Still readable')
  const heart = () => screen.getByRole('button', { name: 'Favourite' })

  await press('Favourite')
  // Waits for the refused mark to be dealt with. Without this the next check could pass merely
  // because no answer had come yet.
  await waitFor(
    () => expect(app.store.getState().home.markFavoriteArticleSuccess).toBeTruthy(),
    patience,
  )
  expect(heart()).not.toBeSelected()
  await press('Favourite')
  await waitFor(() => expect(heart()).toBeSelected(), patience)
})

test('a body that asks for an address each time it loads stays readable', async () => {
  app.answerOnce('rest/article/', { title: 'Restless', content: '<p>Text</p>' })
  await openArticle('sore')
  const askForAddress = async () => {
    const body = await screen.findByLabelText('Restless', {}, patience)
    fireEvent(body, 'request', { url: 'video-app://play', isPressed: true })
  }
  // The clock stands still, so the second request comes 0 ms after the first and falls within the
  // 3000 ms in which a repeated address is ignored. The pause runs on a timer and still ends.
  const restoreClock = replaceClock(() => Date.parse('2026-01-20T00:00:00Z'))
  await askForAddress()
  // The first request was followed: the spinner has replaced the article for the pause.
  expect(screen.queryByText('Restless')).toBeNull()
  await askForAddress()
  restoreClock()
  // The second request was ignored, so the article is still there straight after it.
  expect(screen.getByText('Restless')).toBeOnTheScreen()
})

test('an empty answer closes the screen after an alert', async () => {
  app.answerOnce('rest/article/', '')
  await openArticle('sore')
  await shows('Oops!')
  await press('OK')
  await isBackAtTabs()
})

test('the search finds the pages of a feed that come without `_meta`', async () => {
  await openScreen(app, SearchArticles, 'SearchArticles')
  // The query is typed before any page has arrived, so the results must follow the feed as it
  // grows.
  fireEvent.changeText(screen.getByLabelText('Search articles'), 'of page')
  for (const page of [1, 2]) {
    app.answerOnce(`page=${page}`, { items: [{ id: page, title: `Of page ${page}` }] })
    await act(async () => void app.store.dispatch(HomeActions.getArticles('en', 'feed', page, 10)))
    await shows(`Of page ${page}`)
  }
  expect(screen.getAllByText(/Of page/)).toHaveLength(2)
})

test('a list tells of a failed first page, and adds a later page once, after a failure too', async () => {
  // The second item has no id and must be dropped from the list without spoiling its page.
  const page = (currentPage: number) => ({
    items: [{ id: currentPage, title: `Of page ${currentPage}` }, { title: 'Without an id' }],
    _meta: { currentPage, pageCount: 2 },
  })
  // Replies for the same address are used in this order: the malformed one brings the failure, the
  // good one answers Retry.
  app.answerOnce('page=1', { items: 'none' })
  app.answerOnce('page=1', page(1))
  app.server.faults.add({ matching: 'page=2', times: 1, reply: 'refuse' })
  app.answerOnce('page=2', page(2))
  await openScreen(app, ProblemSolver, 'ProblemSolver')
  await shows(failure)
  await press('Retry')
  await shows('Of page 1')

  const reachEnd = () => fireEvent(screen.getByText('Of page 1'), 'endReached')
  // The end is reached again on each attempt. The first request for page 2 is refused, a later one
  // gets through, and those made while one is under way must not add the page twice.
  await waitFor(() => {
    reachEnd()
    expect(screen.getByText('Of page 2')).toBeOnTheScreen()
  }, patience)
  expect(screen.getAllByText(/Of page|Without/)).toHaveLength(2)
})
