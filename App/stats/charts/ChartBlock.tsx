/*
 * Frames a chart with a heading and, if a toggle is given, a switch beside it. The block keeps no
 * state: the owner passes the active position and is told of a change.
 */
import { type PropsWithChildren } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { type SwitchPosition } from '#/components/selectors'

import { StatsSwitch } from './StatsSwitch'

/**
 * These fields are spread into StatsSwitch, so their names must match its props.
 */
export interface Toggle {
  text1: string
  text2: string
  activeSwitch: SwitchPosition
  onValueChange: (position: SwitchPosition) => void
}

/** A chart under its title and, where it has two views, their switch. */
export function ChartBlock({
  title,
  toggle,
  children,
}: PropsWithChildren<{ title: string; toggle?: Toggle }>) {
  // Above a font scale of 1.6 the switch grows from 150 × 32 to 212 × 48 to hold its larger texts.
  const isLarge = useWindowDimensions().fontScale > 1.6
  return (
    <View style={styles.block}>
      <View style={styles.header}>
        <AppText role="heading" font="bold_18" style={styles.title}>
          {title}
        </AppText>
        {toggle && (
          <StatsSwitch
            {...toggle}
            accessibilityLabel={title}
            switchWidth={isLarge ? 212 : 150}
            switchHeight={isLarge ? 48 : 32}
          />
        )}
      </View>
      {children}
    </View>
  )
}

/**
 * The minimum height of 48 already fits the tall switch, and wrapping lets it drop below a long
 * title.
 */
const styles = StyleSheet.create({
  block: { paddingHorizontal: 10, paddingBottom: 12 },
  header: {
    minHeight: 48,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    justifyContent: 'space-between',
    columnGap: 10,
    paddingHorizontal: 5,
  },
  title: { flexShrink: 1 },
})
