/**
 * Takes both phones' bundles through their journey and compiles them to bytecode, all side by side.
 * `npm run bundle:phones` stops where a release build would call that compiler.
 */
import { fork, spawn } from 'node:child_process'
import { once } from 'node:events'

import { type OperatingSystem } from '#/platform/os/types'

import { bundleFile, bytecodeFile, systems } from './Bundle'

const compilers: Partial<Record<NodeJS.Platform, string>> = {
  darwin: 'osx-bin/hermesc',
  linux: 'linux64-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
}
const compiler = `node_modules/hermes-compiler/hermesc/${compilers[process.platform]}`

/** Milliseconds. Only what hangs takes this long, however busy the machine is. */
const longestCompilation = 8 * 60_000
const longestStep = 2 * 60_000

function fail(message: string) {
  console.error(message)
  process.exitCode = 1
}

async function compile(os: OperatingSystem) {
  const values = ['-emit-binary', '-O', '-w', '-out', bytecodeFile(os), bundleFile(os)]
  const compilation = spawn(compiler, values, { stdio: 'inherit', timeout: longestCompilation })
  const [code, signal] = await once(compilation, 'exit')
  if (code !== 0) fail(`The ${os} bundle doesn't compile: the compiler ended by ${signal ?? code}.`)
}

/** The journey names each step that it begins. It can't watch itself, since the app may loop for ever. */
async function travel(os: OperatingSystem) {
  const journey = fork(`${__dirname}/journey/main.ts`, [os], { execArgv: ['--import=tsx'] })
  let step: unknown = 'the set-up'
  const watchdog = setTimeout(() => {
    fail(`${os}, ${step}: It doesn't end. Look for an endless loop or a request without an answer.`)
    journey.kill()
  }, longestStep)
  journey.on('message', (title) => {
    step = title
    watchdog.refresh()
  })
  const [code] = await once(journey, 'exit')
  clearTimeout(watchdog)
  if (code === 0) return
  fail(
    `The ${os} journey has failed. "npx tsx dev/phones/journey/main.ts ${os}" repeats it, ` +
      'after "npm run bundle:phones" if the app has changed.',
  )
}

for (const os of systems) {
  void compile(os)
  void travel(os)
}
