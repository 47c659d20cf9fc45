const withoutSlash = (uri: string) => uri.replace(/\/$/, '')
const parentOf = (uri: string) => withoutSlash(uri).replace(/\/[^/]*$/, '')

/** The app's files, by their addresses. As on a phone, a file needs its folder. */
export class Disk {
  readonly documents = 'file:///data/files/'
  readonly cache = 'file:///data/cache/'
  private readonly files = new Map<string, Uint8Array<ArrayBuffer>>()
  private readonly folders = new Set([this.documents, this.cache].map(withoutSlash))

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

  /** With the folders above it. */
  createFolder(uri: string): void {
    if (this.hasFolder(uri)) return
    if (!uri.startsWith('file:///data/')) throw new Error(`${uri} is not the app's own`)
    this.createFolder(parentOf(uri))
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
