import { StyleSheet, View } from 'react-native'

import { AppText, type AppTextProps } from '#/components/AppText'

import { type Box, placed } from './placing'

/** A text of an axis. Screen readers hear the bars and points, and none of these. */
export function Label({
  box,
  isTurned,
  ...props
}: AppTextProps & { box: Box; isTurned?: boolean }) {
  return (
    <View
      aria-hidden
      style={[placed(isTurned ? lying(box) : box), styles.label, isTurned && styles.turned]}
    >
      <AppText font="regular_12" color="secondaryText" align="center" {...props} />
    </View>
  )
}

/** The box that covers the given one once it is rotated by 90 degrees. */
function lying({ left, top, width, height }: Box): Box {
  const shift = (height - width) / 2
  return { left: left - shift, top: top + shift, width: height, height: width }
}

/** What screen readers find at the place of a bar, a point or a mark. */
export function Spoken({ box, label }: { box: Box; label: string }) {
  return <View accessible role="img" aria-label={label} style={placed(box)} />
}

const styles = StyleSheet.create({
  label: { justifyContent: 'center', pointerEvents: 'none' },
  turned: { transform: [{ rotate: '270deg' }] },
})
