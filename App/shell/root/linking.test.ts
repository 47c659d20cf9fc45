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

test('other links are not for the navigation', () => {
  expect(linking.getStateFromPath?.('rod', linking.config)).toBeUndefined()
})
