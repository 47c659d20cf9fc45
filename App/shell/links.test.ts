import { installAppFor, openedAddresses } from '#/platform/links/index.test-twin'

import { open, outsideAddress } from './links'

const shop = 'https://shop.example/pumps?model=a=b&colour=1?x#top'

async function follow(url: string | null) {
  const replace = jest.fn()
  openedAddresses.length = 0
  open(url, { replace })
  await new Promise(setImmediate)
  return { opened: [...openedAddresses], article: replace.mock.calls }
}

beforeAll(() => ['mailto:', 'javascript:', 'file:', 'intent:', 'data:'].forEach(installAppFor))
beforeEach(() => void jest.spyOn(console, 'log').mockReturnValue())

test.each([
  ['as it stands', shop, [shop]],
  ['encoded as a whole', encodeURIComponent(shop), [shop]],
  ['with an encoded part', 'https://a.example/?q=a%26b', ['https://a.example/?q=a%26b']],
  ['of a mail', 'mailto:help@example.com?subject=x', ['mailto:help@example.com?subject=x']],
  ['that no app opens', 'unknown://x', []],
  ['that runs a script', 'javascript:alert(1)', []],
  ['that runs a script, encoded', 'JavaScript%3Aalert(1)', []],
  ['that hides its kind', 'java\tscript:alert(1)', []],
  ['of data', 'data:text/html,x', []],
  ['of a file', 'file:///data/data/app/databases', []],
  ['of another app’s inside', 'intent://x#Intent;end', []],
  ['with broken encoding', 'https%3A%2F%2F%E0%A4%A', []],
  ['that is missing', '', []],
])('an outside address %s', async (_, address, opened) => {
  const result = await follow(`ridaredizivi://openexternal?url=${address}`)
  expect(result).toEqual({ opened, article: [] })
})

// Without the system's own check, which might well accept them.
test.each(['JavaScript:alert(1)', 'FILE:///data', 'Intent%3A%2F%2Fx'])(
  '%s is refused in capitals too',
  (address) => {
    expect(outsideAddress(`url=${address}`)).toBeUndefined()
  },
)

test('an article takes the place of the screen', async () => {
  const { article } = await follow('ridaredizivi://open?type=article&articleId=123')
  expect(article).toEqual([['ArticleDetailsScreen', { articleId: '123' }]])
})

test.each([
  null,
  'about:blank',
  'https://example.com/?a=1&b=2',
  'ridaredizivi://open',
  'ridaredizivi://open?articleId=123',
  'ridaredizivi://openwebview?url=https://example.com',
])('%j does nothing', async (url) => {
  expect(await follow(url)).toEqual({ opened: [], article: [] })
})
