/*
 * Draws a Bluetooth icon on a disc, with three rings behind it that spread outwards, or stand
 * still if the user prefers reduced motion. The look sets colours and icon together.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { useReducedMotion } from 'react-native-reanimated'

import { Icon } from '#/Images/icons'
import { ripple } from '#/Images/motion'
import { Colors } from '#/shell/theme'

/**
 * The `55` appended to the failed colour is a hexadecimal alpha of about a third, so that colour
 * must be a six-digit hex string.
 */
const looks = {
  waiting: {
    wave: 'rgba(137, 141, 141, 0.3)',
    disc: Colors.rgb_ffcd00,
    icon: 'bluetooth',
    ink: Colors.rgb_373838,
  },
  failed: {
    wave: `${Colors.rgb_e73536}55`,
    disc: Colors.rgb_e73536,
    icon: 'bluetoothOff',
    ink: Colors.white,
  },
} as const

const rings = [0, 1, 2]

/** The Bluetooth sign, with rings that spread from it. */
export function Waves({ look, size }: { look: keyof typeof looks; size: number }) {
  const { wave, disc, icon, ink } = looks[look]
  // Still rings get scales of 0.9, 0.7 and 0.5, so they remain visible as separate circles.
  const isStill = useReducedMotion()
  return (
    <View style={[styles.centre, circle(size)]}>
      {rings.map((ring) => (
        <Animated.View
          key={ring}
          style={[
            styles.ring,
            circle(size),
            { backgroundColor: wave },
            isStill
              ? { opacity: 0.5, transform: [{ scale: 0.9 - ring * 0.2 }] }
              : ripple(rings.length, ring),
          ]}
        />
      ))}
      <View style={[styles.centre, circle(size * 0.32), { backgroundColor: disc }]}>
        <Icon name={icon} size={size * 0.18} color={ink} />
      </View>
    </View>
  )
}

const circle = (size: number) => ({ width: size, height: size, borderRadius: size / 2 })

/**
 * Taken out of the layout, the rings share one centre instead of lining up in a column.
 */
const styles = StyleSheet.create({
  centre: { alignItems: 'center', justifyContent: 'center' },
  ring: { position: 'absolute' },
})
