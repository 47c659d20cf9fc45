/** Until a build has the credentials of a service, every setting has its default. */
import { type RemoteSettings } from './types'

export type { RemoteSettings }

let known: Readonly<Record<string, string>> = {}

export const remoteSettings: RemoteSettings = {
  async setDefaults(defaults) {
    known = { ...known, ...defaults }
  },
  async fetch() {},
  fetchAndActivate: async () => false,
  getText: (name) => known[name] ?? '',
}
