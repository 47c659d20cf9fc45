const { defineConfig } = require('eslint/config')
const expo = require('eslint-config-expo/flat')

/**
 * Imports point one way. Each layer lists what it may not import; a feature uses the layers below
 * it, and another feature only through that feature's index.ts. App/shell/root knows them all.
 */
const features = [
  'sessions',
  'pump',
  'tracking',
  'home',
  'account',
  'stats',
  'freezer',
  'family',
  'notifications',
  'integrations',
  'content',
  'checklists',
  'settings',
  'album',
]
const layers = ['platform', 'state', 'storage', 'i18n', 'shell', 'services', 'components']

const folder = (name) => `./App/${name}`

const zones = [
  {
    target: layers.map(folder),
    from: features.map(folder),
    message: 'The shared layers never import a feature.',
  },
  ...features.map((feature) => ({
    target: folder(feature),
    from: features.filter((other) => other !== feature).map(folder),
    except: ['./index.ts', './index.tsx'],
    message: 'Another feature is reached by its route or by what its index.ts exports.',
  })),
  {
    target: folder('platform'),
    from: layers.slice(1).map(folder),
    message: 'A facility of the phone knows nothing of the app.',
  },
]

module.exports = defineConfig([
  { ignores: ['dist/**', 'android/**', 'ios/**', '.expo/**', 'node_modules/**'] },
  expo,
  {
    files: ['**/*.ts', '**/*.tsx'],
    rules: {
      '@typescript-eslint/no-explicit-any': 'error',
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'inline-type-imports' }],
      'import/no-restricted-paths': ['error', { zones }],
    },
  },
  {
    // The entry, the root container and the route table are the one place that knows every feature.
    files: ['App/shell/root/**'],
    rules: { 'import/no-restricted-paths': 'off' },
  },
])
