/*
 * Checks the rules for links as plain functions, with tables of input and expected result, where
 * `undefined` means that the link doesn't ask for that thing or that the file is refused. The case
 * of the scheme may vary throughout, while the rest of a link has to match as written.
 */
import { addressWithin, articleIdOf, deepLinkDataOf, fileOf } from './linkRules'

// The id is the last part of the path, or the `articleId` parameter once there is a query.
// "%E0%A4" is a character cut short, so it can't be decoded and names nothing.
test.each([
  ['ridareDizivi://open?screen=ArticleDetailScreen&articleId=Sore-7', 'Sore-7'],
  ['RIDAREDIZIVI://open?articleId=7&screen=x', '7'],
  ['ridaredizivi://open/articles/42', '42'],
  ['ridareDizivi://open', undefined],
  ['ridareDizivi://open/', undefined],
  ['ridareDizivi://OPEN?articleId=7', undefined],
  ['ridareDizivi://open?articleid=7', undefined],
  ['ridareDizivi://open?articleId=%E0%A4', undefined],
])('%s names the article %s', (link, id) => {
  expect(articleIdOf(link)).toBe(id)
})

// A web link must begin with the site's exact address, so "http" and a longer host name fail. A
// link that also contains an article link is left to `articleIdOf`.
test.each([
  ['ridareDizivi://af?deep_link_value=A&deep_link_sub1=Calyra%20Pliva', ['A', 'Calyra Pliva']],
  ['HTTPS://www.lunova.example/x?a=1&deep_link_value=A', ['A', undefined]],
  ['ridaredizivi://AF?deep_link_value=A', undefined],
  ['http://www.lunova.example/x?deep_link_value=A', undefined],
  ['https://www.lunova.example.org/?deep_link_value=A', undefined],
  ['ridaredizivi://af?deep_link_value=A&to=ridareDizivi://open', undefined],
  ['talvessa://ongoingsession/sleep/stop', undefined],
])('%s names the place %j', (link, place) => {
  const data = deepLinkDataOf(link)
  expect(data && [data.deep_link_value, data.deep_link_sub1]).toEqual(place)
})

test('a data link names what stands between its first two "#"', () => {
  expect(fileOf('ridaredizivi://dataUrl#file:///A.xlsx#b')).toBe('file:///A.xlsx')
  expect(fileOf('ridaredizivi://dataurl#file:///A.xlsx')).toBeUndefined()
})

// An address is decoded before it is split, so "%2e%2e%2f" climbs a folder just as "../" does.
// Names are compared whole, which keeps "Documents2" out, and the folder itself is no file.
test.each([
  ['file:///var/app/Documents/a%20b.xlsx', 'file:///var/app/Documents/a%20b.xlsx'],
  ['/private/var/app/Documents/x/../a.xlsx', 'file:///var/app/Documents/a.xlsx'],
  ['file:///var/group/./a.xlsx', 'file:///private/var/group/a.xlsx'],
  // Decoded once, these are the names of folders, and stay so.
  ['file:///var/group/%252e%252e/a', 'file:///private/var/group/%252e%252e/a'],
  ['file:///var/app/Documents/../Library/a', undefined],
  ['file:///var/app/Documents/%2e%2e%2fLibrary/a', undefined],
  ['file:///var/app/Documents2/a', undefined],
  ['file:///var/app/Documents/', undefined],
  ['file:///var/app/Documents/a%00', undefined],
  ['file://host/var/app/Documents/a', undefined],
  ['https://example.org/var/app/Documents/a', undefined],
  ['%', undefined],
])('%s is read as %s', (file, address) => {
  // One folder is spelled with "/private" and one without, to try both directions. The result
  // takes the folder's spelling, not the link's.
  const folders = ['file:///var/app/Documents/', 'file:///private/var/group/']
  expect(addressWithin(folders, file)).toBe(address)
})
