import { useEffect, useState } from 'react'
import { type ImageContentFit } from 'expo-image'

import { Photo } from '#/components/Photo'
import { useAppSelector } from '#/state/hooks'

import { getImagePath } from './loader/pictureCache'

interface Props {
  id: string
  contentFit: ImageContentFit
}

/** Fills its parent with an entry's picture. It stays empty while the picture can't be had. */
export function AlbumPicture({ id, contentFit }: Props) {
  const [found, setFound] = useState<{ id: string; uri: string }>()
  const uri = found?.id === id ? found.uri : undefined
  // A photo reaches the server after its entry, so a missing one is tried again with each page,
  // and when the network returns.
  const lastPage = useAppSelector(({ home }) => (uri ? undefined : home.metaDataPicture))
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)

  useEffect(() => {
    if (uri) return undefined
    let isCurrent = true
    void getImagePath(id).then((address) => {
      if (isCurrent && address) setFound({ id, uri: address })
    })
    return () => {
      isCurrent = false
    }
  }, [id, uri, lastPage, isOnline])

  if (!uri) return null
  return <Photo source={uri} recyclingKey={id} contentFit={contentFit} transition={120} />
}
