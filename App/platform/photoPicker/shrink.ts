import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'

import { type PhotoOptions } from './types'

interface Photo {
  uri: string
  width: number
  height: number
}

export async function sizeOf(address: string): Promise<Pick<Photo, 'width' | 'height'>> {
  const { width, height } = await ImageManipulator.manipulate(address).renderAsync()
  return { width, height }
}

/** The side that has to shrink for the photo to fit; the other one follows. */
export function sideToShrink(
  { width, height }: Omit<Photo, 'uri'>,
  { maxWidth, maxHeight }: Pick<PhotoOptions, 'maxWidth' | 'maxHeight'>,
): { width: number } | { height: number } | undefined {
  if (width <= maxWidth && height <= maxHeight) return undefined
  return width / maxWidth > height / maxHeight ? { width: maxWidth } : { height: maxHeight }
}

/** Makes a JPEG of any photo, without what the camera noted in it, such as the place. */
export async function shrink(photo: Photo, options: PhotoOptions): Promise<string> {
  const work = ImageManipulator.manipulate(photo.uri)
  const side = sideToShrink(photo, options)
  if (side) work.resize(side)
  const image = await work.renderAsync()
  const { uri } = await image.saveAsync({ format: SaveFormat.JPEG, compress: options.quality })
  return uri
}
