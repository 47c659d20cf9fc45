import { type Database, type SqlJsStatic } from 'sql.js'

/** A database, and the connection whose unfinished transaction keeps the others from writing. */
export interface DatabaseFile {
  content: Database
  writer?: object
}

const withoutSlash = (uri: string) => uri.replace(/\/$/, '')
const parentOf = (uri: string) => withoutSlash(uri).replace(/\/[^/]*$/, '')

/** All that the app has stored. Files go by their addresses; as on a phone, a file needs its folder. */
export class Disk {
  readonly documents = 'file:///data/files/'
  readonly cache = 'file:///data/cache/'
  /** The three stores of keys and values. */
  readonly values = new Map<string, unknown>()
  readonly secrets = new Map<string, unknown>()
  readonly preferences = new Map<string, unknown>()
  /** React Native's note of the direction that the app has settled for the next start. */
  isMirrored = false
  private readonly databases = new Map<string, DatabaseFile>()
  private readonly files = new Map<string, Uint8Array<ArrayBuffer>>()
  private readonly folders = new Set([this.documents, this.cache].map(withoutSlash))

  constructor(private readonly sqlite: SqlJsStatic) {}

  openDatabase(path: string): DatabaseFile {
    const file = this.databases.get(path) ?? { content: new this.sqlite.Database() }
    this.databases.set(path, file)
    return file
  }

  /** Of a transaction that was cut off, nothing stays. */
  closeDatabases(): void {
    for (const [path, { content }] of this.databases) {
      this.databases.set(path, { content: new this.sqlite.Database(content.export()) })
    }
  }

  hasFile(uri: string): boolean {
    return this.files.has(uri)
  }

  hasFolder(uri: string): boolean {
    return this.folders.has(withoutSlash(uri))
  }

  filesIn(folder: string): string[] {
    return [...this.files.keys()].filter((uri) => parentOf(uri) === withoutSlash(folder))
  }

  read(uri: string): Uint8Array<ArrayBuffer> {
    const content = this.files.get(uri)
    if (!content) throw new Error(`There is no file ${uri}`)
    return content
  }

  write(uri: string, content: Uint8Array): void {
    if (!this.hasFolder(parentOf(uri))) throw new Error(`There is no folder for ${uri}`)
    this.files.set(uri, Uint8Array.from(content))
  }

  /** The addresses of all files in a folder and in those inside it. */
  filesBelow(folder: string): string[] {
    return [...this.files.keys()].filter((uri) => uri.startsWith(folder))
  }

  createFolder(uri: string, withFoldersAbove = false): void {
    if (this.hasFolder(uri)) return
    if (!uri.startsWith('file:///data/')) throw new Error(`${uri} is not the app's own`)
    if (withFoldersAbove) this.createFolder(parentOf(uri), true)
    if (!this.hasFolder(parentOf(uri))) throw new Error(`There is no folder for ${uri}`)
    this.folders.add(withoutSlash(uri))
  }

  remove(uri: string): void {
    if (!this.hasFile(uri) && !this.hasFolder(uri)) throw new Error(`There is nothing at ${uri}`)
    for (const entries of [this.files, this.folders]) {
      for (const entry of entries.keys()) {
        if (`${entry}/`.startsWith(`${withoutSlash(uri)}/`)) entries.delete(entry)
      }
    }
  }
}
