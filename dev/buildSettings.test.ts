import { refuseWrongSettings, unsetSettings } from '../buildSettings'
import withCheckedSettings from '../plugins/withCheckedSettings'

const before = process.env
const sound = { NODE_ENV: 'test', EXPO_PUBLIC_BASE_URL: 'https://api.maker.example/' } as const
beforeEach(() => void (process.env = { ...sound }))
afterEach(() => jest.restoreAllMocks())
afterAll(() => void (process.env = before))

test.each([
  ['taken', 'EXPO_PUBLIC_BASE_URL', 'http://localhost:8080/api/'],
  ['taken', 'EXPO_PUBLIC_BASE_URL', 'http://studio.local:8080/api/'],
  ['taken', 'EXPO_PUBLIC_BASE_URL', 'http://10.0.2.2:8080/api/'],
  ['taken', 'EXPO_PUBLIC_BASE_URL', 'http://172.31.0.1/'],
  ['taken', 'EXPO_PUBLIC_BASE_URL', 'http://[fe80::1]:8080/'],
  ['refused', 'EXPO_PUBLIC_BASE_URL', ''],
  ['refused', 'EXPO_PUBLIC_BASE_URL', 'api.maker.example'],
  ['refused', 'EXPO_PUBLIC_BASE_URL', 'http://api.maker.example/'],
  ['refused', 'EXPO_PUBLIC_BASE_URL', 'http://10.maker.example/'],
  ['refused', 'EXPO_PUBLIC_BASE_URL', 'http://localhost.maker.example/'],
  ['refused', 'EXPO_PUBLIC_BASE_URL', 'http://172.32.0.1/'],
  ['refused', 'EXPO_PUBLIC_BASE_URL', 'http://[2001:db8::1]/'],
  ['taken', 'EXPO_PUBLIC_PLAY_STORE_URL', 'market://details?id=com.lunova.talvessa'],
  ['refused', 'EXPO_PUBLIC_PLAY_STORE_URL', 'HTTP://store.example/talvessa'],
  ['taken', 'EXPO_PUBLIC_SIGN_IN_SCHEME', 'LunovaSignIn'],
  ['taken', 'EXPO_PUBLIC_SIGN_IN_SCHEME', 'com.lunova_b2c.sign-in'],
  ['refused', 'EXPO_PUBLIC_SIGN_IN_SCHEME', 'LunovaSignIn://oauth'],
  ['refused', 'EXPO_PUBLIC_SIGN_IN_SCHEME', 'https'],
  ['refused', 'EXPO_PUBLIC_SIGN_IN_SCHEME', 'Lunova SignIn'],
  ['taken', 'EXPO_PUBLIC_PUMP_PAIRING_CONFIRMATION', 'A5'],
  ['refused', 'EXPO_PUBLIC_PUMP_PAIRING_CONFIRMATION', '0xA5'],
  ['refused', 'EXPO_PUBLIC_PUMP_ACCESS_HEADER', '0a1b2c'],
  ['taken', 'EXPO_PUBLIC_PUMP_ACCESS_SUFFIX', 'http://any.text'],
  ['taken', 'EXPO_PUBLIC_PUMP_ACCESS_ORDER', ''],
  ['taken', 'EXPO_PUBLIC_PUMP_ACCESS_ORDER', 'fedcba9876543210'],
  ['refused', 'EXPO_PUBLIC_PUMP_ACCESS_ORDER', '0123456789abcdeg'],
  ['taken', 'BUILD_NUMBER', '417'],
  ['refused', 'BUILD_NUMBER', '0'],
  ['refused', 'BUILD_NUMBER', '1.2'],
])('for a phone it is %s: %s=%s', (outcome, name, value) => {
  process.env[name] = value
  const build = () => refuseWrongSettings('EXPO_PUBLIC_BASE_URL')
  if (outcome === 'taken') expect(build).not.toThrow()
  else expect(build).toThrow(name)
})

test('a file with Windows line ends is named as the cause', () => {
  process.env.EXPO_PUBLIC_PUMP_ACCESS_SUFFIX = 'any text\r'
  expect(() => refuseWrongSettings('EXPO_PUBLIC_BASE_URL')).toThrow('Windows line ends')
})

test('an empty setting is listed as unset, a given one is not', () => {
  process.env.BUILD_NUMBER = ''
  const unset = unsetSettings().join()
  expect(unset).toContain('BUILD_NUMBER')
  expect(unset).not.toContain('EXPO_PUBLIC_BASE_URL')
})

test('a wrong setting stops "expo prebuild" before its first step, and never "expo start"', () => {
  process.env.BUILD_NUMBER = '0'
  const expo = (command: string) => () => {
    jest.replaceProperty(process, 'argv', ['node', 'expo', command])
    withCheckedSettings({})
  }
  expect(expo('prebuild')).toThrow('BUILD_NUMBER')
  expect(expo('start')).not.toThrow()
})
