/**
 * A photo that the user took or chose, as a JPEG file of the app's own: the system may clear away the
 * picker's. The requests that upload a picture take it as it is, and the synchronisation keeps its
 * own copy until the server has it. Whoever has no more use for the photo removes the file at `path`.
 */
export interface PickedPicture {
  readonly uri: string
  readonly type: 'image/jpeg'
  readonly name: string
  readonly path: string
}

export interface PhotoOptions {
  /** A larger photo is made smaller, in proportion. */
  maxWidth: number
  maxHeight: number
  /** Of the JPEG, from 0 to 1. */
  quality: number
}

/** The first two give nothing when the user cancels, and reject when the system can't do it. */
export interface PhotoPicker {
  /**
   * With the phone's camera, which needs the permission. The photo also goes to the phone's library.
   * `asker` comes back with a photo that was interrupted.
   */
  takePhoto(options: PhotoOptions, asker: string): Promise<PickedPicture | undefined>
  /** One from the phone's library. The system's chooser shows the app nothing else of it. */
  choosePhoto(options: PhotoOptions): Promise<PickedPicture | undefined>
  /** The photo behind whose taking the system has ended the app, once. Rejects when it can't be read. */
  takeInterrupted(): Promise<InterruptedPhoto | undefined>
}

export interface InterruptedPhoto {
  photo: PickedPicture
  asker: string
}
