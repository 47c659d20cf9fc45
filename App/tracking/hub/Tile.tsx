import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { Touchable } from '#/components/Touchable'
import { StopwatchBadge } from '#/Images/badges'
import { Fonts, moderateScale, verticalScale } from '#/shell/theme'

export const tileSize = verticalScale(55)

interface Props {
  label: string
  onPress: () => void
  /** A stopwatch of this kind runs or is paused. */
  isTimed?: boolean
  /** The drawing, as large as `tileSize`. */
  children: ReactNode
}

/** One kind of entry, or one of the tools. */
export function Tile({ label, onPress, isTimed = false, children }: Props) {
  return (
    <Touchable aria-label={label} onPress={onPress} style={styles.tile}>
      <View>
        {children}
        {isTimed && <TimedMark />}
      </View>
      <AppText numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.6} style={styles.label}>
        {label}
      </AppText>
    </Touchable>
  )
}

/** Lies on the upper corner of the drawing that it stands behind. */
export function TimedMark() {
  return (
    <View style={styles.mark}>
      <StopwatchBadge size={moderateScale(20)} />
    </View>
  )
}

const styles = StyleSheet.create({
  tile: {
    flex: 1,
    maxWidth: moderateScale(90),
    alignItems: 'center',
    gap: 4,
    paddingVertical: 3,
  },
  /** A long one may reach into the space between two tiles. */
  label: { ...Fonts.style.regular_14, maxWidth: '116%', textAlign: 'center' },
  mark: { position: 'absolute', top: -2, end: -4 },
})
