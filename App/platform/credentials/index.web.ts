/**
 * Secrets in the browser: encrypted with a key that the browser keeps and no script can read out,
 * so that a copy of the page's stored data is worth nothing elsewhere.
 */
import { type CredentialStore } from './types'

export type { CredentialStore }

interface Sealed {
  nonce: Uint8Array<ArrayBuffer>
  text: ArrayBuffer
}

const keyName = 'key'
const sealedName = (name: string) => `sealed:${name}`

function finished<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result)
    request.onerror = () => reject(request.error)
  })
}

let database: Promise<IDBDatabase> | undefined

async function store(mode: IDBTransactionMode): Promise<IDBObjectStore> {
  if (!database) {
    const opening = indexedDB.open('credentials', 1)
    opening.onupgradeneeded = () => opening.result.createObjectStore('entries')
    database = finished(opening)
  }
  return (await database).transaction('entries', mode).objectStore('entries')
}

let key: Promise<CryptoKey> | undefined

/** One promise for all, so that two first secrets don't each make a key. */
function encryptionKey(): Promise<CryptoKey> {
  key ??= readOrMakeKey()
  return key
}

async function readOrMakeKey(): Promise<CryptoKey> {
  const kept: CryptoKey | undefined = await finished((await store('readonly')).get(keyName))
  if (kept) return kept
  const fresh = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ])
  await finished((await store('readwrite')).put(fresh, keyName))
  return fresh
}

export const credentials: CredentialStore = {
  async get(name) {
    const sealed: Sealed | undefined = await finished(
      (await store('readonly')).get(sealedName(name)),
    )
    if (!sealed) return null
    const text = await crypto.subtle.decrypt(
      { name: 'AES-GCM', iv: sealed.nonce },
      await encryptionKey(),
      sealed.text,
    )
    return new TextDecoder().decode(text)
  },

  async set(name, secret) {
    const nonce = crypto.getRandomValues(new Uint8Array(12))
    const text = await crypto.subtle.encrypt(
      { name: 'AES-GCM', iv: nonce },
      await encryptionKey(),
      new TextEncoder().encode(secret),
    )
    const sealed: Sealed = { nonce, text }
    await finished((await store('readwrite')).put(sealed, sealedName(name)))
  },

  async remove(name) {
    await finished((await store('readwrite')).delete(sealedName(name)))
  },
}
