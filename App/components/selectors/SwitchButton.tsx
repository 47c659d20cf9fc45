import { type ReactNode, type Ref, useImperativeHandle, useState } from 'react'
import { type ColorValue, Pressable, StyleSheet, View } from 'react-native'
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

/** Two positions with a label each, and a thumb that slides under the one that holds. */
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
  const half = { width: width / 2, height: height - 6 }
  const textAt = (own: SwitchPosition) => (own === 1 ? text1 : text2)
  const color = (own: SwitchPosition) =>
    own === position ? (props.activeFontColor ?? '#fff') : (props.fontColor ?? '#b1b1b1')

  return (
    <>
      <Pressable
        role="button"
        aria-label={[props.accessibilityLabel, textAt(position)].filter(Boolean).join(' ')}
        disabled={props.ableToOpen}
        onPress={() => toggle(false)}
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
            <View key={own} style={[styles.half, half]}>
              <FittedText
                numberOfLines={props.numberOfLines}
                font="bold_14"
                align="center"
                style={{ color: color(own) }}
              >
                {textAt(own)}
              </FittedText>
            </View>
          ))}
        </View>
      </Pressable>
      {props.children}
    </>
  )
}

const styles = StyleSheet.create({
  touchArea: { height: 48, justifyContent: 'center' },
  track: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderWidth: 1,
  },
  thumb: { position: 'absolute', start: 2, borderWidth: 1 },
  half: { alignItems: 'center', justifyContent: 'center', flexShrink: 1, paddingHorizontal: 4 },
})
