/** The library serves the browser as it does the phones. */
import { useEffect } from 'react'
import { AppState } from 'react-native'
import { useVideoPlayer, VideoView } from 'expo-video'

import { type LoopingVideoProps } from './types'

export function LoopingVideo({ address, style }: LoopingVideoProps) {
  const player = useVideoPlayer(address, (created) => {
    created.loop = true
  })

  useEffect(() => {
    player.play()
    // The system pauses it in the background, and there is no button to start it again.
    const returns = AppState.addEventListener('change', (state) => {
      if (state === 'active') player.play()
    })
    return () => returns.remove()
  }, [player])

  return (
    <VideoView
      player={player}
      style={style}
      contentFit="cover"
      nativeControls={false}
      playsInline
      // Android's other surface can't fade or be clipped by round corners.
      surfaceType="textureView"
    />
  )
}
