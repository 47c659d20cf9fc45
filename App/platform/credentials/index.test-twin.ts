/** Node has no key store: unit tests keep secrets among the things that are emptied before each test. */
import { type CredentialStore } from './types'

export type { CredentialStore }

const prefix = 'credentials:'

export const credentials: CredentialStore = {
  async get(name) {
    return sessionStorage.getItem(prefix + name)
  },
  async set(name, secret) {
    sessionStorage.setItem(prefix + name, secret)
  },
  async remove(name) {
    sessionStorage.removeItem(prefix + name)
  },
}
