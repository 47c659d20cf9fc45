/** Which native code a build for one system would hold, asked of the tool that the build itself asks. */
import { execFileSync } from 'node:child_process'
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import * as v from 'valibot'

import { type OperatingSystem } from '#/platform/os/types'

import { type Hardware, type PlayedModule } from './played'

export interface LinkedModule extends PlayedModule {
  /** Whether the real module has such a function and the played one doesn't. */
  isUnplayed?: (member: string) => boolean
}

const declarations = {
  expo: (name: string) => new RegExp(`Function(<.*>)?\\("${name}"`),
  turbo: (name: string) => new RegExp(`(fun |void |\\(void\\) ?|METHOD\\()${name}\\b`),
}

const ExpoPackages = v.object({ modules: v.array(v.object({ packageName: v.string() })) })
const OtherPackages = v.object({ dependencies: v.record(v.string(), v.unknown()) })

function autolinking(command: string, platform: string): unknown {
  const values = ['expo-modules-autolinking', command, '--platform', platform, '--json']
  return JSON.parse(execFileSync('npx', values, { encoding: 'utf8' }))
}

export function linkedPackages(os: OperatingSystem): Hardware['packages'] {
  const expo = v.parse(ExpoPackages, autolinking('resolve', os === 'ios' ? 'apple' : os))
  const others = v.parse(OtherPackages, autolinking('react-native-config', os))
  return {
    expo: expo.modules.map(({ packageName }) => packageName),
    turbo: Object.keys(others.dependencies),
  }
}

function nativeSources(source: string, os: OperatingSystem): string {
  const root = existsSync(`modules/${source}`) ? `modules/${source}` : `node_modules/${source}`
  const folders = os === 'android' ? ['android/src'] : ['ios', 'apple']
  return folders
    .map((folder) => join(root, folder))
    .filter(existsSync)
    .flatMap((folder) =>
      readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) => join(folder, file)),
    )
    .filter((file) => /\.(java|kt|swift|h|mm?)$/.test(file))
    .map((file) => readFileSync(file, 'utf8'))
    .join('\n')
}

/**
 * The played modules that this system has, each with only the members that its native sources name.
 * So a module or a function of the other system is missing here, as it would be on the phone.
 */
export function linkedOn({ os, packages }: Hardware, played: PlayedModule[]): LinkedModule[] {
  return played.flatMap((module) => {
    const { kind, source, name, members } = module
    // Its sources are those of both systems at once: the played module says where it belongs.
    if (source === 'react-native') return [module]
    if (!packages[kind].includes(source)) return []
    const sources = nativeSources(source, os)
    if (!sources.includes(name)) return []
    const isUnplayed = (member: string) =>
      declarations[kind](member).test(sources) && !(member in members)
    const named = Object.entries(members).filter(([member]) => isNamed(member, kind, sources))
    return [{ ...module, members: Object.fromEntries(named), isUnplayed }]
  })
}

/** What React Native generates or a base class brings is in no library's sources. */
const generated = /^(addListener|removeListeners|getConstants|on[A-Z]\w+)$/

function isNamed(member: string, kind: PlayedModule['kind'], sources: string): boolean {
  if (kind === 'turbo') return generated.test(member) || new RegExp(`\\b${member}\\b`).test(sources)
  // Expo's modules declare a function or constant by its name in quotes, a class also without them.
  return sources.includes(/^[A-Z]/.test(member) ? member : `"${member}"`)
}
