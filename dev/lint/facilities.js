/** What the app takes from the phone, the time included, it takes through `App/platform`. */
const { appCode, testCode } = require('./files')
const { renamed } = require('./renamed')

/** Phone libraries that only draw, in the browser as on phones. Any other counts as a facility. */
const drawing = [
  'expo-asset',
  'expo-blur',
  'expo-font',
  'expo-image',
  'expo-linear-gradient',
  'expo-status-bar',
  'react-native-gesture-handler',
  'react-native-keyboard-controller',
  'react-native-reanimated',
  'react-native-safe-area-context',
  'react-native-zoom-toolkit',
  'react-native-screens',
  'react-native-svg',
  'react-native-worklets',
]

const message = 'Take it from a facility in App/platform, which has a twin for the browser.'

/**
 * The lookahead spares the drawing libraries and their subpaths. Its `(/|$)` demands that the name
 * ends there, so `expo-image` passes while `expo-image-picker` is still caught. `react-native`
 * itself doesn't match, for lack of a further hyphen, and is restricted by named imports instead.
 */
const libraries = {
  patterns: [
    { regex: `^(?!(${drawing.join('|')})(/|$))(expo($|[-/])|@expo/|@?react-native-)`, message },
  ],
  paths: [
    {
      name: 'react-native',
      importNames: [
        'Alert',
        'I18nManager',
        'Linking',
        'NativeModules',
        'PermissionsAndroid',
        'Platform',
        'Share',
        'Vibration',
      ],
      message,
    },
  ],
}

/**
 * `new Date(0)` passes because it has an argument and reads no clock. `Date()` without `new` gives
 * the present time whatever it is passed, so its arguments aren't looked at.
 */
const readingsOfTheClock = [
  'MemberExpression[object.name="Date"][property.name="now"]',
  'NewExpression[callee.name="Date"][arguments.length=0]',
  'CallExpression[callee.name="Date"]',
].map((selector) => ({ selector, message: 'Ask now() of #/platform/clock, which tests can set.' }))

const rules = renamed({ libraries: 'no-restricted-imports', clock: 'no-restricted-syntax' })

// Two blocks, because their exceptions differ: `App/platform/files` may import phone libraries but
// must still ask the clock facility for the time.
module.exports = [
  { plugins: { facilities: { rules } } },
  {
    files: appCode,
    ignores: ['App/platform/**', ...testCode],
    rules: { 'facilities/libraries': ['error', libraries] },
  },
  {
    files: appCode,
    ignores: ['App/platform/clock/**', ...testCode],
    rules: { 'facilities/clock': ['error', ...readingsOfTheClock] },
  },
]
