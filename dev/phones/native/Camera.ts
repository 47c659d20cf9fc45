import { type Disk } from './Disk'
import { jpeg } from './pictures'

/** An app of its own, which writes into the file that this one has made for it. */
export class Camera {
  /** The journey takes the photo, in place of the app's call. */
  isSteered = false
  private file = ''

  constructor(private readonly disk: Disk) {}

  async open(): Promise<void> {
    const folder = `${this.disk.cache}ImagePicker`
    this.file = `${folder}/camera.jpeg`
    this.disk.createFolder(folder)
    this.disk.write(this.file, Buffer.of())
    if (this.isSteered) await new Promise(() => {})
    this.disk.remove(this.file)
  }

  takePhoto(): void {
    this.disk.write(this.file, jpeg('the photo'))
    this.isSteered = false
  }
}
