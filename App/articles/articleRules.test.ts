/*
 * Checks the search by title, the address for inline video and the page built around an article's
 * body.
 */
import { bodyPage, findArticles, inlineVideoAddress } from './articleRules'

const articles = ["baby's sleep", 'Sleep well', 'Café'].map((title, id) => ({ id, title }))

// Case is ignored, but blanks, apostrophes and accents count, and an empty query finds nothing.
test.each([
  ['SLEEP', [0, 1]],
  [' sleep', [0]],
  ['babys', []],
  ['cafe', []],
  ['.*', []],
  ['', []],
])('%p finds the articles %p', (query, ids) => {
  expect(findArticles(articles, query).map(({ id }) => id)).toEqual(ids)
})

// The parameter goes before the fragment, whose own question mark doesn't make a query.
test.each([
  ['https://a.example/1', 'https://a.example/1?playsinline=1'],
  ['https://a.example/1?h=2', 'https://a.example/1?h=2&playsinline=1'],
  ['https://a.example/1#t?5', 'https://a.example/1?playsinline=1#t?5'],
])('the video %s is played from %s', (videoUrl, address) => {
  expect(inlineVideoAddress(videoUrl)).toBe(address)
})

test('the body loses its fixed blanks and no other entity, and follows the layout', () => {
  const look = { color: 'white', background: 'black', fontSize: 17, fontFace: '', isRtl: true }
  expect(bodyPage('a&nbsp;&NBSP;&amp;b', look)).toContain('<body dir="rtl">a&amp;b</body>')
  // An address without a scheme gets https.
  expect(bodyPage('<iframe src="//a.example/1">', look)).toContain('src="https://a.example/1"')
})
