import { type StyleProp, type ViewStyle } from 'react-native'

/** A video without controls that fills its frame, starts at once and repeats while it is shown. */
export interface LoopingVideoProps {
  address: string
  style?: StyleProp<ViewStyle>
}
