import { View } from 'react-native'

import { type LoopingVideoProps } from './types'

export function LoopingVideo({ address, style }: LoopingVideoProps) {
  return <View testID={`video ${address}`} style={style} />
}
