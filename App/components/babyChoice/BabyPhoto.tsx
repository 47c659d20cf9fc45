import { RoundPhoto } from '#/components/Photo'
import { BabyAvatar } from '#/Images/babyPicture'
import { files } from '#/platform/files'

interface Props {
  /** As the baby's record holds it. */
  imagePath?: string | null
  size: number
}

/** A baby's round photo. A drawing shows until it has loaded, and where there is none. */
export function BabyPhoto({ imagePath, size }: Props) {
  return (
    <RoundPhoto uri={addressOfPhoto(imagePath)} size={size} drawing={<BabyAvatar size={size} />} />
  )
}

/** Where a view finds a baby's photo. A record can hold what is no path of this phone. */
export function addressOfPhoto(path: string | null | undefined): string | undefined {
  try {
    return path ? files.addressOf(path) : undefined
  } catch {
    return undefined
  }
}
