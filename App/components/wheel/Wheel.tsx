import { useEffect, useEffectEvent, useRef, useState } from 'react'
import {
  type AccessibilityActionEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Pressable,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native'
import { LinearGradient } from 'expo-linear-gradient'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { twoDigits } from '#/shell/dates'

import { useDesktopInput } from './desktopInput'
import { nearestRow, rowOf, stripOf, valueAt, visibleRows } from './strip'

export const rowHeight = 48

/** So many rows stand above the one in the middle, and below it. */
const beside = Math.floor(visibleRows / 2)
export const besideMiddle = beside * rowHeight

/** Rows are drawn a few at a time, ahead of a wheel that turns fast. */
const batch = 5
const ahead = 2 * batch

interface Props {
  /** What the numbers are, for whoever can't see the wheel. */
  label: string
  min: number
  max: number
  value: number
  /** Called for every number that passes the middle. */
  onChange: (value: number) => void
}

/** One turning column of two-digit numbers. A tap on a number chooses it. */
export function Wheel({ label, min, max, value, onChange }: Props) {
  const { pick, surface } = useAppearance()
  const clear = pick('#ffffff00', '#00000000')
  const strip = stripOf(min, max)
  const frame = useRef<View>(null)
  const scroll = useRef<ScrollView>(null)
  const [row, setRow] = useState(() => rowOf(strip, value))
  const [start] = useState({ x: 0, y: row * rowHeight })
  /** A fast wheel passes several numbers before it is drawn again. */
  const reached = useRef(row)

  const jumpTo = (next: number) =>
    scroll.current?.scrollTo({ y: next * rowHeight, animated: false })

  const turnTo = (next: number) => {
    if (next === reached.current) return
    reached.current = next
    setRow(next)
    onChange(valueAt(strip, next))
  }

  const step = (rows: number) => {
    const next = nearestRow(strip, reached.current + rows)
    turnTo(next)
    jumpTo(next)
  }

  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // The browser reports the end of a turn a moment later, even when the wheel is gone by then.
    if (scroll.current) turnTo(nearestRow(strip, nativeEvent.contentOffset.y / rowHeight))
  }

  const handleAction = ({ nativeEvent }: AccessibilityActionEvent) =>
    step(nativeEvent.actionName === 'increment' ? 1 : -1)

  useDesktopInput({ frame, scroll, start: start.y, rowHeight, onStep: step })

  // Only a new value moves the wheel. The old one is still given for a moment after a turn, when the
  // wheel stands in a dialog and its caller outside.
  const show = useEffectEvent((given: number) => {
    const wanted = rowOf(strip, given)
    if (valueAt(strip, wanted) !== valueAt(strip, row)) jumpTo(wanted)
  })
  useEffect(() => show(value), [value])

  const first = Math.max(0, Math.floor(row / batch) * batch - ahead)
  const drawn = Math.min(strip.rows - first, 2 * ahead + batch)

  return (
    <View
      ref={frame}
      accessible
      tabIndex={0}
      role="slider"
      aria-label={label}
      aria-valuemin={min}
      aria-valuemax={max}
      aria-valuenow={valueAt(strip, row)}
      accessibilityActions={[{ name: 'increment' }, { name: 'decrement' }]}
      onAccessibilityAction={handleAction}
      style={styles.frame}
    >
      <ScrollView
        ref={scroll}
        // The frame speaks for the numbers, and takes the keys.
        aria-hidden
        importantForAccessibility="no-hide-descendants"
        tabIndex={-1}
        nestedScrollEnabled
        showsVerticalScrollIndicator={false}
        contentOffset={start}
        contentContainerStyle={{ height: (strip.rows + visibleRows - 1) * rowHeight }}
        snapToInterval={rowHeight}
        scrollEventThrottle={16}
        onScroll={handleScroll}
      >
        {Array.from({ length: drawn }, (_, place) => (
          <Pressable
            key={first + place}
            accessible={false}
            tabIndex={-1}
            onPress={() => step(first + place - reached.current)}
            style={[styles.row, { top: (first + place + beside) * rowHeight }]}
          >
            <AppText font="regular_22" style={styles.number}>
              {twoDigits(valueAt(strip, first + place))}
            </AppText>
          </Pressable>
        ))}
      </ScrollView>
      <LinearGradient colors={[surface, clear]} style={[styles.fade, { top: 0 }]} />
      <LinearGradient colors={[clear, surface]} style={[styles.fade, { bottom: 0 }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  /** The mark of the focus stays clear of what fades. */
  frame: {
    height: visibleRows * rowHeight,
    borderRadius: 12,
    outlineOffset: 2,
    overflow: 'hidden',
  },
  row: {
    position: 'absolute',
    start: 0,
    end: 0,
    height: rowHeight,
    alignItems: 'center',
    justifyContent: 'center',
  },
  fade: {
    position: 'absolute',
    start: 0,
    end: 0,
    height: besideMiddle,
    pointerEvents: 'none',
  },
  number: { fontVariant: ['tabular-nums'] },
})
