/*
 * Checks that values fill the templates encoded and in order, that a missing or path-changing
 * value is refused, and that the logged form of an address hides personal data. The first cases go
 * through rows of the endpoint table, so that a template, its encoders and its query are tested
 * together. Addresses are only computed here; no request is sent.
 */
import { addParam, AddressError, withoutPersonalData } from './addresses'
import { endpoints } from './endpoints'

/**
 * In `deleteTracking` the braces name the baby first, yet the endpoint passes the entry first, and
 * the expected address follows the endpoint.
 */
const config = {
  interfaceBaseUrl: 'https://server/api/',
  interfaceUrls: {
    article: 'article/{a}/{b}',
    deleteTracking: 'tracking/{babyId}/of/{trackingId}',
    favouriteArticles: 'favourites/{locale}',
    tracking: 'tracking',
    userAvailable: 'available/{email}',
    virtualFreezer: 'milk/{untouched}',
  },
}

test.each([
  // The names in the braces say nothing.
  [
    endpoints.deleteTrackingApi.address(config, { trackingId: 'entry', babyId: 'baby' }),
    'tracking/entry/of/baby',
  ],
  [endpoints.getUserAvailable.address(config, 'a+b@c.d/e'), 'available/a%2Bb%40c.d%2Fe'],
  [
    endpoints.markFavoriteArticle.address(config, { locale: 'en_US', articleId: 'markAsFav/7 8' }),
    'article/en_US/markAsFav/7%208',
  ],
  [
    endpoints.getFavouriteArticles.address(config, { locale: 'de_CH' }),
    'favourites/de_CH?page=1&perPage=10',
  ],
  [
    endpoints.getTrackingData.address(config, { page: 0, startDate: '', babyId: 'a&b=c' }),
    'tracking?babyId=a%26b%3Dc',
  ],
  [
    endpoints.deleteFreezerInventoryApi.address(config, '/inventoryId/7'),
    'milk/{untouched}/inventoryId/7',
  ],
])('%s', (address, expected) => {
  expect(address).toBe(config.interfaceBaseUrl + expected)
})

// encodeURIComponent leaves dots as they are, so ".." would otherwise climb to the parent path.
test.each(['', '.', '..'])('an id that reads "%s" addresses nothing', (id) => {
  const deletion = () =>
    endpoints.deleteTrackingApi.address(config, { trackingId: id, babyId: 'b' })
  expect(deletion).toThrow(AddressError)
})

test.each([
  ['address', 'address?key=a%20b'],
  ['address?', 'address?key=a%20b'],
  ['address?first=1', 'address?first=1&key=a%20b'],
  ['', '?key=a%20b'],
])('a parameter is added to "%s"', (address, expected) => {
  expect(addParam(address, 'key', 'a b')).toBe(expected)
})

test('the log shows neither a query nor an e-mail address', () => {
  expect(withoutPersonalData('https://server/login?password=secret')).toBe('https://server/login')
  const address = endpoints.getUserAvailable.address(config, 'ada@example.com')
  // The address holds the "@" as %40, which has to be caught as well.
  expect(withoutPersonalData(address)).toBe('https://server/api/available/***')
})
