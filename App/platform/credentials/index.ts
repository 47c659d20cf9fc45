import * as SecureStore from 'expo-secure-store'

import { type CredentialStore } from './types'

export type { CredentialStore }

/** Readable while the phone is locked, since a pump session goes on then; never copied to another phone. */
const options: SecureStore.SecureStoreOptions = {
  keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY,
}

export const credentials: CredentialStore = {
  get: (name) => SecureStore.getItemAsync(name, options),
  set: (name, secret) => SecureStore.setItemAsync(name, secret, options),
  remove: (name) => SecureStore.deleteItemAsync(name, options),
}
