/** What `npm run bundle:phones` has exported for one system: the release code, before it becomes bytecode. */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { SourceMap, type SourceMapPayload } from 'node:module'
import { Script } from 'node:vm'

import { type OperatingSystem } from '#/platform/os/types'

export const systems: readonly OperatingSystem[] = ['android', 'ios']

export function bundleFile(os: OperatingSystem): string {
  const folder = `dist/phones/_expo/static/js/${os}`
  if (!existsSync(folder)) throw new Error(`No ${os} bundle: run "npm run bundle:phones" first.`)
  return `${folder}/${readdirSync(folder).find((file) => file.endsWith('.js'))}`
}

export const bytecodeFile = (os: OperatingSystem) => `dist/phones/${os}.hbc`

export class Bundle {
  readonly script: Script
  /** The number of each module by its file, as "App/platform/os/index.ts". */
  readonly modules: ReadonlyMap<string, number>
  private readonly sourceMap: SourceMapPayload
  private positions?: SourceMap

  constructor(os: OperatingSystem) {
    const code = readFileSync(bundleFile(os), 'utf8')
    this.script = new Script(code, { filename: 'bundle' })
    this.sourceMap = JSON.parse(readFileSync(`${bundleFile(os)}.map`, 'utf8'))
    const numbers = [...code.matchAll(/\},(\d+),\[[\w,]*\]\);$/gm)].map(([, id]) => Number(id))
    if (numbers.length !== code.match(/^__d\(/gm)?.length) {
      throw new Error(
        'The bundler now ends its modules in another way: adapt dev/phones/Bundle.ts.',
      )
    }
    // The map names the bundler's own scripts first, and then the modules in their order.
    const files = this.sourceMap.sources.slice(-numbers.length)
    this.modules = new Map(
      files.map((file, place) => [String(file).slice(1), numbers[place] ?? NaN]),
    )
  }

  /** Turns the places in a stack trace into files and lines of the project. */
  withSources(text: string): string {
    return text.replace(/bundle:(\d+):(\d+)/g, (place, line, column) => {
      this.positions ??= new SourceMap(this.sourceMap)
      const found = this.positions.findEntry(line - 1, column - 1)
      if (!('originalSource' in found)) return place
      return `${found.originalSource.slice(1)}:${found.originalLine + 1}`
    })
  }
}
