/**
 * Writes the native projects and checks them, in a copy of this folder: the `android/` and `ios/` that
 * lie here may be the ones of the next release.
 */
import { spawnSync } from 'node:child_process'
import {
  cpSync,
  mkdirSync,
  mkdtempSync,
  readdirSync,
  readFileSync,
  rmSync,
  symlinkSync,
} from 'node:fs'
import { tmpdir } from 'node:os'
import { join, resolve } from 'node:path'

const copy = mkdtempSync(join(tmpdir(), 'native-projects-'))

const generated = readFileSync('.gitignore', 'utf8').replaceAll('/', '').split('\n')
for (const name of readdirSync('.')) {
  // What begins with a dot may hold a developer's own settings, and no project needs it.
  if (name.startsWith('.') || generated.includes(name)) continue
  cpSync(name, join(copy, name), { recursive: true })
}
mkdirSync(join(copy, 'dist'))
for (const folder of ['node_modules', 'dist/phones']) {
  symlinkSync(resolve(folder), join(copy, folder), 'junction')
}

const env = { ...process.env, EXPO_PUBLIC_SIGN_IN_SCHEME: 'LunovaSignIn' }
const succeeds = (...command: string[]) =>
  spawnSync('npx', command, { cwd: copy, env, stdio: ['ignore', 'inherit', 'inherit'] }).status ===
  0

const isSound =
  succeeds('expo', 'prebuild', '--no-install') && succeeds('tsx', 'dev/phones/checkProjects.ts')
rmSync(copy, { recursive: true })
process.exitCode = isSound ? 0 : 1
