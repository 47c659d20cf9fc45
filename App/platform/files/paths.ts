/** Documents stay until the app removes them; the system may clear the cache when it needs room. */
export type Root = 'documents' | 'cache'

/** Whether a name from outside can only ever name something inside the folder it is used in. */
export function isPlainName(name: string): boolean {
  return name.trim() !== '' && name !== '.' && !/[/\\\p{Cc}]|\.\./u.test(name)
}

/** The path of a file or folder: `pathIn('cache', 'Album', pictureId + '.jpg')`. */
export function pathIn(root: Root, ...names: readonly [string, ...string[]]): string {
  if (!names.every(isPlainName)) throw new Error('Not a file name')
  return [root, ...names].join('/')
}

/** Every use of a path passes here, so that none leads out of the app's folders. */
export function partsOf(path: string): { root: Root; names: string[] } {
  const [root, ...names] = path.split('/')
  const isInside = names.length > 0 && names.every(isPlainName)
  if (!isInside || (root !== 'documents' && root !== 'cache')) throw new Error('Not a path')
  return { root, names }
}

/** The file's own name, without its folders. */
export function nameOf(path: string): string {
  return path.slice(path.lastIndexOf('/') + 1)
}
