/** Imports point one way: down the layers, and between features only through `index.ts`. */
const { readdirSync } = require('node:fs')

const { testCode } = require('./files')
const { noFeatureCircle } = require('./noFeatureCircle')

/** From the lowest to the highest. Each imports only those before it. */
const layers = ['platform', 'i18n', 'storage', 'state', 'shell', 'Images', 'services', 'components']

/** Every other folder is a feature, so a new one is checked from its first file on. */
const features = readdirSync('App', { withFileTypes: true })
  .filter((entry) => entry.isDirectory() && ![...layers, 'testing'].includes(entry.name))
  .map(({ name }) => name)

const folder = (name) => `./App/${name}`

const zones = [
  ...layers.map((layer, place) => ({
    target: folder(layer),
    from: [...layers.slice(place + 1), ...features].map(folder),
    message: `A layer imports only those before it: ${layers.join(', ')}, the features.`,
  })),
  ...features.map((feature) => ({
    target: folder(feature),
    from: features.filter((other) => other !== feature).map(folder),
    except: ['./index.ts', './index.tsx'],
    message: 'Another feature is reached by its route or by what its index.ts exports.',
  })),
  {
    target: './App',
    from: folder('shell/root'),
    message: 'The root knows everything, so nothing may import it.',
  },
]

module.exports = [
  {
    files: ['App/**/*.{ts,tsx}'],
    ignores: ['App/shell/root/**'],
    rules: { 'import/no-restricted-paths': ['error', { zones }] },
  },
  {
    files: ['App/**/*.{ts,tsx}'],
    ignores: testCode,
    plugins: { features: { rules: { 'no-circle': noFeatureCircle(features) } } },
    rules: { 'features/no-circle': 'error' },
  },
]
