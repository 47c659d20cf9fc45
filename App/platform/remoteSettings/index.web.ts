/** The maker's side is a record in memory: `publishedSettings` of this module or of the page. */
import { type RemoteSettings } from './types'

export type { RemoteSettings }

export const publishedSettings: Record<string, string> = {}
Object.assign(globalThis, { publishedSettings })

let defaults: Readonly<Record<string, string>> = {}
let active: Readonly<Record<string, string>> = {}

export const remoteSettings: RemoteSettings = {
  async setDefaults(values) {
    defaults = { ...defaults, ...values }
  },
  async fetch() {},
  async fetchAndActivate() {
    const isNew = JSON.stringify(publishedSettings) !== JSON.stringify(active)
    active = { ...publishedSettings }
    return isNew
  },
  getText: (name) => active[name] ?? defaults[name] ?? '',
}
