import appConfig from '../app.config'
import { expo as config } from '../app.json'

afterEach(() => {
  delete process.env.EXPO_PUBLIC_WEB_SITE_URL
  delete process.env.BUILD_NUMBER
})

test.each([
  ['https://www.maker.example', '/'],
  ['https://www.maker.example/go', '/go/'],
])('both systems hand the links below %s to the app', (address, pathPrefix) => {
  process.env.EXPO_PUBLIC_WEB_SITE_URL = address
  const data = [{ scheme: 'https', host: 'www.maker.example', pathPrefix }]
  expect(appConfig({ config })).toMatchObject({
    ios: { ...config.ios, associatedDomains: ['applinks:www.maker.example'] },
    android: { ...config.android, intentFilters: [{ autoVerify: true, data }] },
  })
})

test('without that setting the app claims no web site', () => {
  const { ios, android } = appConfig({ config })
  expect(ios).not.toHaveProperty('associatedDomains')
  expect(android).not.toHaveProperty('intentFilters')
})

test('both stores get the number of the build, each in its own form', () => {
  process.env.BUILD_NUMBER = '12'
  const { ios, android } = appConfig({ config })
  expect([ios.buildNumber, android.versionCode]).toEqual(['12', 12])
})
