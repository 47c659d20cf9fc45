import { type Preferences } from './types'

export type { Preferences }

const prefix = 'preferences:'

export const devicePreferences: Preferences = {
  async get(key) {
    return localStorage.getItem(prefix + key)
  },
  async set(key, value) {
    localStorage.setItem(prefix + key, value)
  },
  async clear(key) {
    localStorage.removeItem(prefix + key)
  },
}
