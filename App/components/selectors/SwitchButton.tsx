import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react'
import {
  type ColorValue,
  type GestureResponderEvent,
  Pressable,
  StyleSheet,
  View,
} from 'react-native'
import Animated from 'react-native-reanimated'

import { FittedText } from '#/components/fittedText'
import { isRtl } from '#/i18n'
import { Colors } from '#/shell/theme'

export type SwitchPosition = 1 | 2

const positions: readonly SwitchPosition[] = [1, 2]

type Direction = 'ltr' | 'rtl'

export interface SwitchHandle {
  /** Does what a press does; a silent one isn't reported. The thumb knows its direction by itself. */
  _switchThump(direction?: Direction, isSilent?: boolean): void
}

interface Props {
  /** A change of it moves the switch without a report. */
  activeSwitch?: SwitchPosition | null
  onValueChange?: (position: SwitchPosition) => void
  text1?: string
  text2?: string
  /** Of each label. */
  numberOfLines?: number
  /** True: the switch is locked. */
  ableToOpen?: boolean
  /** Which way the second half lies: as the layout runs, unless told otherwise. */
  switchdirection?: Direction
  /** Milliseconds that the thumb takes. */
  switchSpeedChange?: number
  accessibilityLabel?: string

  switchWidth?: number
  switchHeight?: number
  switchBorderRadius?: number
  switchBorderColor?: ColorValue
  switchBackgroundColor?: ColorValue
  btnBorderColor?: ColorValue
  btnBackgroundColor?: ColorValue
  activeFontColor?: ColorValue
  fontColor?: ColorValue

  children?: ReactNode
  ref?: Ref<SwitchHandle>
}

/** Keys and screen readers press at no place of the screen, and a browser's keys bring no such event. */
const isTouch = ({ nativeEvent }: Partial<GestureResponderEvent>) => Boolean(nativeEvent?.pageX)

/**
 * Two positions with a label each, and a thumb that slides under the one that holds. A finger
 * switches over wherever it presses; keys and screen readers choose one of the two.
 */
export function SwitchButton({ ref, ...props }: Props) {
  const { activeSwitch: given, onValueChange, text1 = 'ON', text2 = 'OFF' } = props
  const { switchWidth: width = 100, switchHeight: height = 44 } = props
  const { switchBorderRadius: borderRadius = 22, switchSpeedChange: duration = 100 } = props
  const { switchdirection: direction = isRtl() ? 'rtl' : 'ltr' } = props

  const [held, setHeld] = useState({ given, position: given || 1, slides: false })
  const { position } = held
  if (given !== held.given) {
    setHeld({ given, position: given || position, slides: false })
  }

  const toggle = (isSilent: boolean) => {
    const next = position === 1 ? 2 : 1
    setHeld((before) => ({ ...before, position: next, slides: true }))
    if (!isSilent) onValueChange?.(next)
  }
  useImperativeHandle(ref, () => ({
    _switchThump: (_direction, isSilent = false) => toggle(isSilent),
  }))

  const distance = position === 1 ? 0 : width / 2 - 6
  const textAt = (own: SwitchPosition) => (own === 1 ? text1 : text2)
  const color = (own: SwitchPosition) =>
    own === position ? (props.activeFontColor ?? '#fff') : (props.fontColor ?? '#b1b1b1')

  return (
    <>
      <View
        role="radiogroup"
        aria-label={props.accessibilityLabel ?? `${text1}, ${text2}`}
        testID="switch"
        style={styles.touchArea}
      >
        <View
          style={[
            styles.track,
            {
              width,
              height,
              borderRadius,
              borderColor: props.switchBorderColor ?? 'red',
              backgroundColor: props.switchBackgroundColor ?? Colors.white,
            },
          ]}
        >
          <Animated.View
            style={[
              styles.thumb,
              {
                width: width / 2,
                height: height - 8,
                borderRadius,
                borderColor: props.btnBorderColor ?? '#00a4b9',
                backgroundColor: props.btnBackgroundColor ?? '#00bcd4',
                transform: [{ translateX: direction === 'rtl' ? -distance : distance }],
                transitionProperty: 'transform',
                transitionDuration: held.slides ? duration : 0,
              },
            ]}
          />
          {positions.map((own) => (
            <Pressable
              key={own}
              role="radio"
              // An iPhone doesn't say the group's name.
              aria-label={[props.accessibilityLabel, textAt(own)].filter(Boolean).join(' ')}
              aria-checked={own === position}
              disabled={props.ableToOpen}
              onPress={(event) => (own !== position || isTouch(event)) && toggle(false)}
              // VoiceOver would otherwise touch it.
              onAccessibilityTap={() => own !== position && !props.ableToOpen && toggle(false)}
              // A finger may also push the thumb across.
              pressRetentionOffset={{ left: width / 2, right: width / 2 }}
              style={[styles.half, { width: width / 2, height: Math.max(touchHeight, height) }]}
            >
              <FittedText
                numberOfLines={props.numberOfLines}
                font="bold_14"
                align="center"
                style={{ color: color(own), maxHeight: height - 6 }}
              >
                {textAt(own)}
              </FittedText>
            </Pressable>
          ))}
        </View>
      </View>
      {props.children}
    </>
  )
}

const touchHeight = 48

const styles = StyleSheet.create({
  touchArea: { height: touchHeight, justifyContent: 'center' },
  track: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderWidth: 1,
  },
  thumb: { position: 'absolute', start: 2, borderWidth: 1 },
  half: { alignItems: 'center', justifyContent: 'center', flexShrink: 1, paddingHorizontal: 4 },
})
