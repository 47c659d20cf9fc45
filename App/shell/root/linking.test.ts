/*
 * Checks which links reach the navigation and what it makes of them: the path leads to the tabs,
 * and the query is dropped.
 */
import { receiveLink } from '#/platform/incomingLinks/index.test-twin'

import { linking } from './linking'

test.each(['open', 'open?screen=ArticleDetailScreen&articleId=7'])(
  '"%s" shows the tabs',
  (path) => {
    const state = linking.getStateFromPath?.(path, linking.config)
    expect(state?.routes).toEqual([expect.objectContaining({ name: 'Tabs' })])
    // They take "screen" for one of their own.
    expect(state?.routes[0]?.params).toBeUndefined()
  },
)

// The first link arrives with its scheme in lower case; the second carries an article's id and is
// left to another handler.
test('the navigation hears a link whatever the case of its scheme, but none that names an article', () => {
  const follow = jest.fn()
  const stop = linking.subscribe?.(follow)
  receiveLink('RidareDIZIVI://open')
  receiveLink('ridareDizivi://open?screen=ArticleDetailScreen&articleId=7')
  stop?.()
  expect(follow.mock.calls).toEqual([['ridaredizivi://open']])
})

test('other links are not for the navigation', () => {
  expect(linking.getStateFromPath?.('rod', linking.config)).toBeUndefined()
})
