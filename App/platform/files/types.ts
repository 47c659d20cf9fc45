/**
 * The app's own files. A path such as "documents/Album/1.jpg" names a file for good and can be
 * stored with a record. An address is what an image or video view and an upload take; it holds only
 * while the app runs, since an update may move the app's folders. So paths are stored, never
 * addresses, and `pathIn` makes them.
 */
export interface Files {
  /** Where a view finds the file now, whether or not it exists. */
  addressOf(path: string): string
  /** The addresses of the app's own folders and, on iOS, of those it shares with its extensions. */
  ownFolders(): string[]
  exists(path: string): Promise<boolean>
  read(path: string): Promise<Uint8Array>
  /** Makes the folders on the way and replaces what was there, as `copy` and `download` do. */
  write(path: string, content: Uint8Array | string): Promise<void>
  /** From an address: a photo just taken, a file shared into the app, or `addressOf` another path. */
  copy(address: string, path: string): Promise<void>
  /** Rejects unless the server answered 200, and then leaves what was there. */
  download(address: string, path: string, options?: DownloadOptions): Promise<void>
  /** A file, or a folder with what it holds. What does not exist counts as removed. */
  remove(path: string): Promise<void>
}

export interface DownloadOptions {
  /**
   * Sends the cookies of the server's session. The file then passes through memory and reports no
   * progress: for pictures, not for videos.
   */
  withSession?: boolean
  /** Bytes so far and in all; `expected` is missing when the server does not tell. */
  onProgress?: (received: number, expected?: number) => void
  signal?: AbortSignal
}
