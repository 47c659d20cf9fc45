/** What the library for photos keeps of each that a view has shown. */
import { type Disk } from './Disk'
import { type View } from './Views'

const folderOn = ({ cache }: Disk) => `${cache}image_manager_disk_cache/`

export function keepShownPhoto(disk: Disk, { name, props }: View): void {
  const [source] = Array.isArray(props.source) ? props.source : []
  if (!name.includes('ExpoImage') || !disk.hasFile(source?.uri)) return
  disk.createFolder(folderOn(disk))
  disk.write(`${folderOn(disk)}${source.uri.replace(/\W/g, '')}`, disk.read(source.uri))
}

export function forgetShownPhotos(disk: Disk): void {
  if (disk.hasFolder(folderOn(disk))) disk.remove(folderOn(disk))
}
