/**
 * The app as one piece of code that is run anew for each start of each phone. What the app holds in
 * its modules (the open database, the session, the cookies) is then the phone's own, and ends with
 * the app, as it does in a process of its own; and a start takes a few milliseconds.
 */
import { existsSync } from 'node:fs'
import { join, resolve } from 'node:path'
import { Script } from 'node:vm'

import { build, type Plugin } from 'esbuild'

const app = resolve(__dirname, '../../App')

/** The phone's facilities are played as in unit tests. */
const facilities: Plugin = {
  name: 'facilities',
  setup({ onResolve }) {
    onResolve({ filter: /^#\/platform\/[^/]+$/ }, ({ path }) => {
      const files = ['index.test-twin.ts', 'index.web.ts', 'index.web.tsx', 'index.ts']
      const paths = files.map((file) => join(app, path.slice('#/'.length), file))
      return { path: paths.find(existsSync) }
    })
  },
}

/** A phone without a screen, on which the app is always in front. */
const reactNative: Plugin = {
  name: 'react-native',
  setup({ onResolve, onLoad }) {
    onResolve({ filter: /^#\/(sessions|components\/(toast|trackingPicture|Photo))$/ }, () => ({
      path: join(__dirname, 'withoutScreens.ts'),
    }))
    onResolve({ filter: /^react-native$/ }, ({ path }) => ({ path, namespace: 'simulated' }))
    onLoad({ filter: /./, namespace: 'simulated' }, () => ({
      resolveDir: app,
      contents: `export * from 'react-native-web'
        export const AppState = {
          currentState: 'active',
          addEventListener: () => ({ remove() {} }),
        }`,
    }))
  },
}

/** They keep nothing of a phone and set no timer, so all starts share them, which saves time. */
const sharedLibraries = [
  '@js-joda/*',
  'axios',
  'drizzle-orm',
  'react-dom',
  'react-native-web',
  'valibot',
]

export async function bundleApp(): Promise<Script> {
  const { outputFiles } = await build({
    entryPoints: [join(__dirname, 'app.ts')],
    bundle: true,
    write: false,
    platform: 'node',
    format: 'cjs',
    plugins: [facilities, reactNative],
    external: ['sql.js', ...sharedLibraries],
    define: {
      __DEV__: 'false',
      'process.env.NODE_ENV': '"production"',
      // Some facility counts its calls for unit tests. Here it is the plain function.
      'jest.fn': 'Object',
    },
    logLevel: 'warning',
  })
  const names = 'module, require, globalThis, window, console, localStorage, sessionStorage'
  const timers = 'setTimeout, clearTimeout, setInterval, clearInterval'
  return new Script(
    `(function ({ ${names}, ${timers} }) { const { exports } = module; ${outputFiles[0]?.text}\n})`,
    { filename: 'app.js' },
  )
}
