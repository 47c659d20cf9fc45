/*
 * Draws a two-position switch whose height and width depend on the phone's font scale, with
 * colours taken from the current appearance. The caller supplies both widths, and its other props
 * go on to the switch unread.
 */
import { PixelRatio, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { SwitchButton, type SwitchPosition } from '#/components/selectors'
import { Colors } from '#/shell/theme'

interface Props {
  activeSwitch?: SwitchPosition
  onValueChange?: (position: SwitchPosition) => void
  text1: string
  text2: string
  accessibilityLabel: string
  ableToOpen?: boolean
  width: number
  /** Where the phone's texts are large. */
  largeWidth: number
}

/** The switch that stands among the boxes of a time. */
export function BoxSwitch({ width, largeWidth, ...props }: Props) {
  const { pick, text: color } = useAppearance()
  // Read at each render. Above a scale of 1.6 the height goes from 36 to 65.2 and `largeWidth`
  // replaces `width`; at exactly 1.6 the small size still holds.
  const isLarge = PixelRatio.getFontScale() > 1.6
  const height = isLarge ? 65.2 : 36
  return (
    <View style={{ minHeight: height, justifyContent: 'center' }}>
      <SwitchButton
        {...props}
        switchWidth={isLarge ? largeWidth : width}
        switchHeight={height}
        switchBorderRadius={8}
        switchBorderColor={Colors.transparent}
        switchBackgroundColor={pick(Colors.rgb_898d8d33, Colors.rgb_1A1C1C)}
        btnBorderColor={Colors.transparent}
        btnBackgroundColor={Colors.white}
        activeFontColor={Colors.rgb_000000}
        fontColor={color}
      />
    </View>
  )
}
