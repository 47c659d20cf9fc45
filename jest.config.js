/* global __dirname */
const { readdirSync, readFileSync } = require('node:fs')
const { dirname, join } = require('node:path')

// Packages that ship modern modules and so have to pass through Babel.
const modern = [
  '(jest-)?react-native',
  '@react-native(-community)?',
  '@react-native/.*',
  'expo(nent)?',
  '@expo(nent)?/.*',
  '@expo-google-fonts/.*',
  '@react-navigation/.*',
  'react-native-svg',
  '@shopify/flash-list',
  'immer',
  '@reduxjs',
  'react-redux',
  'redux',
  'reselect',
  'apisauce',
  'drizzle-orm',
  'd3-.*',
  'internmap',
  '@noble/hashes',
  // What draws the formatted texts of dialogs.
  'entities',
  'htmlparser2',
  'stringify-entities',
  'character-entities',
]

const shared = {
  testMatch: ['<rootDir>/App/**/*.test.{ts,tsx}', '<rootDir>/dev/**/*.test.ts'],
  transformIgnorePatterns: [
    `/node_modules/(?!(.pnpm|${modern.join('|')}))`,
    '/node_modules/react-native-reanimated/plugin/',
  ],
  resolver: 'react-native-worklets/jest/resolver.js',
  setupFiles: ['react-native-gesture-handler/jestSetup'],
  setupFilesAfterEnv: ['<rootDir>/App/testing/setup.ts'],
  // The phone's facilities are played by their browser twins; Platform.OS stays the project's own.
  moduleNameMapper: {
    '^#/platform/([^/]+)$': [
      '<rootDir>/App/platform/$1/index.test-twin',
      '<rootDir>/App/platform/$1/index.web',
      '<rootDir>/App/platform/$1/index',
    ],
    '^#/(.*)$': '<rootDir>/App/$1',
  },
}

/** Views are compiled as in the app: the React Compiler keeps values that a test must see go stale. */
function compiledLikeTheApp(preset) {
  const { transform } = require(`${preset}/jest-preset`)
  return Object.fromEntries(
    Object.entries(transform).map(([files, transformer]) => {
      if (!Array.isArray(transformer)) return [files, transformer]
      const [name, { caller, ...options }] = transformer
      // The presets leave out .mjs files, which some of the modern packages consist of.
      return [
        `${files}|\\.mjs$`,
        [name, { ...options, caller: { ...caller, supportsReactCompiler: true } }],
      ]
    }),
  )
}

const project = (displayName) => {
  const preset = `jest-expo/${displayName}`
  return { ...shared, preset, displayName, transform: compiledLikeTheApp(preset) }
}

/** Every test runs as Android. As iOS too runs a test if it, or a file beside it, asks for the system. */
function testsThatDependOnTheSystem() {
  const files = readdirSync(join(__dirname, 'App'), { recursive: true })
    .filter((file) => /\.tsx?$/.test(file))
    .map((file) => join(__dirname, 'App', file))
  const asking = files.filter((file) =>
    /platform\/os'|\bPlatform\./.test(readFileSync(file, 'utf8')),
  )
  const folders = new Set(asking.map(dirname))
  return files.filter((file) => file.includes('.test.') && folders.has(dirname(file)))
}

module.exports = {
  projects: [{ ...project('ios'), testMatch: testsThatDependOnTheSystem() }, project('android')],
}
