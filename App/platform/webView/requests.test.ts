import { mayLoad, mayLoadInFrame } from './requests'

const source = { uri: 'https://Shop.example' }

beforeAll(() => void (process.env.EXPO_PUBLIC_BASE_URL = 'https://app.example/api/'))
afterAll(() => delete process.env.EXPO_PUBLIC_BASE_URL)

test.each([
  // address, the screen's answer, is the screen asked, does it load
  ['https://shop.example/cart', true, true, true],
  ['https://shop.example/cart', false, true, false],
  ['app://openexternal?url=https://a.example', true, true, false],
  ['file:///data/app/records.db', true, true, false],
  ['javascript:alert(1)//https://a.example', true, true, false],
  ['https://?playsinline=1', true, true, false],
  ['https:///data/app/records.db', true, true, false],
  ['intent://scan', true, true, false],
  ['https://app.example/api/%6Fauth/?refresh_token=foreign', true, true, false],
  ['https://app.example/api/oauth;a=b?refresh_token=foreign', true, true, false],
  ['https://app.example/api/oauth-help', true, true, true],
  ['https://shop.example/oauth?code=1', true, true, true],
  ['https://shop.example/', false, false, true],
  ['about:blank', true, false, false],
])('%s, answered with %p', (url, answer, isAsked, loads) => {
  const onRequest = jest.fn(() => answer)
  expect(mayLoad({ url, isPressed: false }, { source, onRequest })).toBe(loads)
  expect(onRequest).toHaveBeenCalledTimes(isAsked ? 1 : 0)
})

test('a page given as text loads under its blank address', () => {
  expect(mayLoad({ url: 'about:blank', isPressed: false }, { source: { html: '<p>' } })).toBe(true)
})

test.each([
  ['https://video.example/embed/1', true],
  ['about:srcdoc', true],
  ['https://app.example/api/oauth?id_token=foreign', false],
  ['file:///data/app/records.db', false],
  ['tel:123', false],
])('a frame with %s loads: %p', (url, loads) => {
  expect(mayLoadInFrame(url)).toBe(loads)
})
