/**
 * Lints the project by one ordered list: Expo's base, type rules for TypeScript, the sets from
 * `dev/lint`, and a ban on React Native's own Text in views.
 */
const { defineConfig } = require('eslint/config')
const expo = require('eslint-config-expo/flat')

/**
 * `defineConfig` flattens nested arrays, so each set may export one object or a list.
 */
const awaited = require('./dev/lint/awaited')
const dialogs = require('./dev/lint/dialogs')
const engine = require('./dev/lint/engine')
const facilities = require('./dev/lint/facilities')
const gestures = require('./dev/lint/gestures')
const layers = require('./dev/lint/layers')
const readWriteResult = require('./dev/lint/readWriteResult')

// Where two entries set the same rule for a file, the later one's options replace the earlier's
// and don't merge. The first entry's `ignores` holds for the whole list only while no setting such
// as `rules` stands beside it.
module.exports = defineConfig([
  {
    ignores: [
      'dist/**',
      'android/**',
      'ios/**',
      '.expo/**',
      'playwright-report/**',
      'test-results/**',
    ],
  },
  expo,
  {
    files: ['**/*.ts', '**/*.tsx'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
    },
  },
  awaited,
  layers,
  facilities,
  engine,
  dialogs,
  gestures,
  readWriteResult,
  {
    files: ['App/**/*.tsx'],
    ignores: ['App/components/AppText.tsx', 'App/platform/**', '**/*.test.tsx'],
    rules: {
      'no-restricted-imports': [
        'error',
        {
          name: 'react-native',
          importNames: ['Text'],
          message:
            'Use AppText: it has the font, the colour, the cap on scaling and the direction.',
        },
      ],
    },
  },
])
