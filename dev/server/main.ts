/** `npx tsx dev/server/main.ts [--build | --live] [--port 8080] [--host NAME] [--data FILE] [--app FOLDER] [--temper bare]` */
import { spawnSync } from 'node:child_process'
import { parseArgs } from 'node:util'

import { startBundler } from './bundler'
import { startServer } from './server'
import { isTemperName, temperNames } from './temper'

const { values } = parseArgs({
  options: {
    port: { type: 'string', default: '8080' },
    host: { type: 'string' },
    data: { type: 'string', default: '.dev-data/records.jsonl' },
    app: { type: 'string', default: 'dist/web' },
    temper: { type: 'string', default: 'helpful' },
    /** Builds the app first. */
    build: { type: 'boolean', default: false },
    /** Shows each edit at once, in place of a built app. */
    live: { type: 'boolean', default: false },
  },
})
const { port, host, data: dataFile, app: appFolder, temper } = values
if (!isTemperName(temper)) {
  console.error(`The temper is one of: ${temperNames.join(', ')}`)
  process.exit(1)
}

if (values.build && !values.live) {
  const { status } = spawnSync('npm', ['run', 'build:web'], { stdio: 'inherit' })
  if (status !== 0) process.exit(1)
}
const bundler = values.live ? startBundler(Number(port) + 1) : undefined

startServer({ port: Number(port), host, dataFile, appFolder, bundler, temper }).then(
  async ({ address }) => {
    console.log(`The app is at ${address}\nSingle screens: ${address}dev/screens`)
    console.log(`Simulated pumps: ${address}dev/pumps`)
    console.log(`Links, widget, voice and watch: ${address}dev/outside`)
    // The identity provider takes a second to load: now rather than at the first sign-in.
    await fetch(`${address}oidc/jwks`)
  },
  (error: NodeJS.ErrnoException) => {
    const isTaken = error.code === 'EADDRINUSE'
    const hint = `Port ${port} is taken. Choose another one: npm start -- --port 8081`
    console.error(isTaken ? hint : error.message)
    process.exit(1)
  },
)
