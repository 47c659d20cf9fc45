import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { FittedText } from '#/components/fittedText'
import { isCramped } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { StopwatchBadge } from '#/Images/badges'
import { moderateScale, verticalScale } from '#/shell/theme'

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
    <Touchable aria-label={label} onPress={onPress} style={isCramped() ? styles.line : styles.tile}>
      <View>
        {children}
        {isTimed && <TimedMark />}
      </View>
      <FittedText numberOfLines={1} font="regular_14" align="center">
        {label}
      </FittedText>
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
    width: '25%',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 3,
    paddingHorizontal: 2,
  },
  /** Large labels stay large: the tiles become a list. */
  line: {
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingVertical: 3,
    paddingHorizontal: 12,
  },
  mark: { position: 'absolute', top: -2, end: -4 },
})
