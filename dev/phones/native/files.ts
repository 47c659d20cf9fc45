/** Files and folders, downloads, and what is packaged with the app. */
import { SharedObject } from './expoObjects'
import { expoModule, type Play } from './played'

interface Options {
  intermediates?: boolean
  idempotent?: boolean
  overwrite?: boolean
}

/**
 * The objects made here hold an address, and the content stays on the disk. Two objects with the
 * same address therefore see the same file.
 */
export const files: Play = ({ disk, connection }) => {
  class Path extends SharedObject {
    constructor(public uri: string) {
      super()
    }
    validatePath() {
      if (!this.uri.startsWith('file:///')) throw new Error(`${this.uri} is no file's address`)
    }
    delete() {
      disk.remove(this.uri)
    }
  }

  class FileSystemDirectory extends Path {
    get exists() {
      return disk.hasFolder(this.uri)
    }
    /** The app lists no folder in which there are others. */
    listAsRecords() {
      return disk.filesIn(this.uri).map((uri) => ({ uri, isDirectory: false }))
    }
    create({ idempotent, intermediates }: Options = {}) {
      // With `idempotent`, a folder that exists is left as it is, with its files. Without
      // `intermediates`, the folder above must exist already.
      if (disk.hasFolder(this.uri) && !idempotent) throw new Error(`${this.uri} exists already`)
      disk.createFolder(this.uri, intermediates)
    }
  }

  class FileSystemFile extends Path {
    get exists() {
      return disk.hasFile(this.uri)
    }
    get size() {
      return disk.read(this.uri).length
    }
    /**
     * Text is stored as UTF-8. An existing file is replaced without a question, but its folder
     * must be there.
     */
    write(content: Uint8Array | string) {
      disk.write(this.uri, Buffer.from(content))
    }
    async bytes() {
      return disk.read(this.uri)
    }
    async base64() {
      return Buffer.from(disk.read(this.uri)).toString('base64')
    }
    async copy({ uri }: Path, { overwrite }: Options = {}) {
      // Checked before anything is written, so a refused copy leaves the target as it was.
      if (disk.hasFile(uri) && !overwrite) throw new Error(`${uri} exists already`)
      disk.write(uri, disk.read(this.uri))
    }
    async move(target: Path, options?: Options) {
      // The original goes only after the copy has worked, so a refusal loses nothing.
      await this.copy(target, options)
      disk.remove(this.uri)
      // The same object now stands for the file at its new place.
      this.uri = target.uri
    }
  }

  class FileSystemDownloadTask extends SharedObject {
    async start(url: string, target: Path) {
      // Sent without the cookies that the app's other requests share.
      const { status, content } = await connection.send(url, { credentials: 'omit' })
      // Must come before the writing, or the text of an error would be stored as the file.
      if (status !== 200) throw new Error(`The download was answered with ${status}`)
      disk.write(target.uri, content)
      return target.uri
    }
    cancel() {}
  }

  return [
    expoModule('expo-file-system', 'FileSystem', {
      documentDirectory: disk.documents,
      cacheDirectory: disk.cache,
      FileSystemDirectory,
      FileSystemFile,
      FileSystemDownloadTask,
      // Nothing at the address is no error here: both answers are then false.
      info: (uri: string) => ({
        exists: disk.hasFile(uri) || disk.hasFolder(uri),
        isDirectory: disk.hasFolder(uri),
      }),
    }),
    expoModule('expo-asset', 'ExpoAsset', {
      // The hash names the copy: "ab12" with "png" becomes ab12.png in the cache folder. Its
      // content is the text of `packaged` itself.
      async downloadAsync(packaged: string, hash: string, type: string) {
        const copy = `${disk.cache}${hash}.${type}`
        disk.write(copy, Buffer.from(packaged))
        return copy
      },
    }),
  ]
}
