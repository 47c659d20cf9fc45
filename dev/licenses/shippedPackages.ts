/**
 * Which packages end up on a phone. The lock file can't tell: it counts the bundler and the compiler
 * among the app's dependencies too.
 */
import { execFileSync } from 'node:child_process'
import { mkdtempSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import * as v from 'valibot'

import { dependencies } from '../../package.json'

const browserOnly = ['react-dom', 'react-native-web']

/** The app's own choices. Some ship as native code or as a setting only, which no bundle shows. */
export const directPackages = Object.keys(dependencies).filter(
  (name) => !browserOnly.includes(name),
)

/** The folder of the package that a file belongs to; nothing for a file of the app itself. */
export function packageFolderOf(file: string): string | undefined {
  return /(node_modules\/(?:.*\/node_modules\/)?(?:@[^/]+\/)?[^/]+)/.exec(file)?.[1]
}

function npx(...command: string[]): string {
  // Any server address will do: the bundles are only read.
  const env = { ...process.env, EXPO_PUBLIC_BASE_URL: 'http://localhost:8080/api/' }
  return execFileSync('npx', command, { env, encoding: 'utf8' })
}

const SourceMap = v.object({ sources: v.array(v.string()) })

function bundledFiles(): string[] {
  const folder = mkdtempSync(join(tmpdir(), 'licenses-'))
  try {
    const options = ['--source-maps', '--no-bytecode', '--output-dir', folder]
    npx('expo', 'export', '-p', 'android', '-p', 'ios', ...options)
    return readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => file.endsWith('.map'))
      .map((file) => JSON.parse(readFileSync(join(folder, file), 'utf8')))
      .flatMap((map) => v.parse(SourceMap, map).sources)
  } finally {
    rmSync(folder, { recursive: true })
  }
}

const NativeModules = v.record(v.string(), v.object({ path: v.string() }))

function nativeModules(platform: string): string[] {
  const found = JSON.parse(npx('expo-modules-autolinking', 'search', '-p', platform, '--json'))
  return Object.values(v.parse(NativeModules, found)).map(({ path }) => path)
}

/** Their folders, each once. */
export function shippedPackages(): string[] {
  const paths = [
    ...directPackages.map((name) => `node_modules/${name}`),
    ...['android', 'apple'].flatMap(nativeModules),
    ...bundledFiles(),
  ]
  return [...new Set(paths.flatMap((path) => packageFolderOf(path) ?? []))]
}
