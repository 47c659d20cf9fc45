import { useEffect, useEffectEvent, useRef } from 'react'
import {
  type AccessibilityActionEvent,
  type ColorValue,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native'
import { GestureDetector, GestureHandlerRootView } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'

import { Colors } from '#/shell/theme'
import { type Amount } from '#/shell/units'

import { useDesktopInput } from './desktopInput'
import { Marks, middleOf } from './Marks'
import { markBeyond, type Scale } from './scale'
import { useRulerMotion } from './useRulerMotion'

export interface CustomVolumeSliderProps {
  /** Every amount that comes to the marker. What was saved is the last one. */
  changeValue: (value: number) => void
  /** Without it there is no ruler yet. */
  maxSliderValue?: number
  /** Moves the ruler. Its own readings don't come back here: they would hold it while it glides. */
  value?: Amount
  /** From one mark to the next. */
  multiplicity?: number
  /** A mark at every multiple of it is long and has its number. */
  range?: number
  decimalPlaces?: number
  /** Reads between the marks too. */
  accuracy?: boolean
  /** The highest amount, where the last mark lies beyond it. */
  restrictPoint?: number
  onScrollBeginDrag?: () => void
  /** The ruler has come to rest after the user moved it. */
  onScrollEnd?: () => void
  isLoadingComplete?: (isReady: boolean) => void
  scrollEnabled?: boolean
  sliderHeight?: number
  sliderStyle?: StyleProp<ViewStyle>
  numberColor?: ColorValue
  /** What is measured, and the unit after the number, for whoever can't see the ruler. */
  'aria-label'?: string
  units?: string
}

/** A ruler that is drawn past a marker to choose an amount. */
export function CustomVolumeSlider({ maxSliderValue = 0, ...props }: CustomVolumeSliderProps) {
  const { multiplicity = 1 } = props
  if (!(maxSliderValue > 0)) return null
  // Another unit is another ruler.
  const key = `${multiplicity} ${maxSliderValue}`
  return <Ruler key={key} {...props} maxSliderValue={maxSliderValue} />
}

const actions = [{ name: 'increment' }, { name: 'decrement' }] as const

function Ruler({
  maxSliderValue: maximum,
  value = 0,
  multiplicity: step = 1,
  range = 1,
  decimalPlaces: decimals = 2,
  accuracy: isFine = false,
  restrictPoint,
  scrollEnabled: isEnabled = true,
  sliderHeight: height = 160,
  units = '',
  ...props
}: CustomVolumeSliderProps & { maxSliderValue: number }) {
  const gap = height / 10
  const scale: Scale = { gap, step, maximum, range, decimals, isFine, restrictPoint }
  const motion = useRulerMotion(Number(value) || 0, { ...props, scale })
  const { place, turn, reading, drawnAround } = motion
  const { width } = useWindowDimensions()
  const frame = useRef<View>(null)

  const stepBy = (marks: number) => motion.stepTo(markBeyond(scale, reading, marks))

  useDesktopInput({
    frame,
    isEnabled,
    onBegin: motion.begin,
    onWheel: motion.moveBy,
    onEnd: motion.finish,
    onStep: (count, unit) => stepBy(unit === 'mark' ? count : (count * range) / step),
    onEdge: (edge) => motion.stepTo(edge === 'start' ? 0 : maximum),
  })

  const ready = useEffectEvent(() => props.isLoadingComplete?.(true))
  useEffect(() => ready(), [])

  const moved = useAnimatedStyle(() => ({ transform: [{ translateX: turn * place.get() }] }))

  return (
    // A dialog has no root for gestures of its own.
    <GestureHandlerRootView style={[styles.area, props.sliderStyle]}>
      <GestureDetector gesture={motion.drag.enabled(isEnabled)} touchAction="pan-y">
        <View
          ref={frame}
          accessible
          tabIndex={0}
          role="slider"
          aria-label={props['aria-label'] ?? units}
          aria-disabled={!isEnabled}
          aria-valuetext={`${reading} ${units}`.trim()}
          // Phones take whole numbers only, and read out the text.
          aria-valuenow={Math.round(reading)}
          aria-valuemin={0}
          aria-valuemax={Math.round(maximum)}
          accessibilityActions={isEnabled ? actions : []}
          onAccessibilityAction={({ nativeEvent }: AccessibilityActionEvent) =>
            stepBy(nativeEvent.actionName === 'increment' ? 1 : -1)
          }
          style={styles.frame}
        >
          <View style={{ height: height * 0.9 }}>
            <Animated.View style={[styles.strip, moved]}>
              <Marks
                scale={scale}
                from={drawnAround - width}
                to={drawnAround + width + 10 * gap}
                height={height}
                color={props.numberColor}
              />
            </Animated.View>
            <Marker height={height} />
          </View>
        </View>
      </GestureDetector>
    </GestureHandlerRootView>
  )
}

function Marker({ height }: { height: number }) {
  const size = height / 10
  return (
    <View style={[styles.marker, { top: middleOf(height) - height / 4, height: height / 2 }]}>
      <View style={[styles.knob, { width: size, height: size, borderRadius: size / 2 }]} />
    </View>
  )
}

const styles = StyleSheet.create({
  area: { flexGrow: 1, alignSelf: 'stretch', overflow: 'hidden' },
  frame: { flex: 1, justifyContent: 'center' },
  /** As wide as nothing: the marks stand to its side, and 0 under the marker. */
  strip: { position: 'absolute', start: '50%', top: 0, bottom: 0, width: 0 },
  marker: {
    position: 'absolute',
    start: '50%',
    width: 2,
    marginStart: -1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Colors.rgb_ffcd00,
    pointerEvents: 'none',
  },
  knob: { borderWidth: 3, borderColor: Colors.rgb_ffcd00, backgroundColor: Colors.white },
})
