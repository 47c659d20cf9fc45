/**
 * Takes both phones' bundles through their journey and compiles them to bytecode, all side by side.
 * `npm run bundle:phones` stops where a release build would call that compiler.
 */
import { spawn } from 'node:child_process'
import { once } from 'node:events'

import { bundleFile, bytecodeFile, systems } from './Bundle'

const compilers: Partial<Record<NodeJS.Platform, string>> = {
  darwin: 'osx-bin/hermesc',
  linux: 'linux64-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
}
const compiler = `node_modules/hermes-compiler/hermesc/${compilers[process.platform]}`

/** Only an endless loop takes this long. */
const timeout = 8 * 60_000

async function run(title: string, command: string, ...values: string[]) {
  const [code, signal] = await once(spawn(command, values, { stdio: 'inherit', timeout }), 'exit')
  if (code === 0) return
  console.error(`${title} has failed${signal ? `, ended by ${signal}` : ''}.`)
  process.exitCode = 1
}

for (const os of systems) {
  const options = ['-emit-binary', '-O', '-w', '-out', bytecodeFile(os)]
  void run(`Compiling the ${os} bundle`, compiler, ...options, bundleFile(os))
  void run(
    `The ${os} journey`,
    process.execPath,
    '--import=tsx',
    `${__dirname}/journey/main.ts`,
    os,
  )
}
