import { type Database, type SqlJsStatic } from 'sql.js'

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
  private readonly databases = new Map<string, Database>()
  private readonly files = new Map<string, Uint8Array<ArrayBuffer>>()
  private readonly folders = new Set([this.documents, this.cache].map(withoutSlash))

  constructor(private readonly sqlite: SqlJsStatic) {}

  /** With what was committed to it before. */
  openDatabase(path: string): Database {
    const database = new this.sqlite.Database(this.databases.get(path)?.export())
    this.databases.set(path, database)
    return database
  }

  hasFile(uri: string): boolean {
    return this.files.has(uri)
  }

  hasFolder(uri: string): boolean {
    return this.folders.has(withoutSlash(uri))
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
  filesIn(folder: string): string[] {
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
