/** Stored milk, what can be done with it, and what a bottle can hold. */
import { type ReactNode } from 'react'
import { type ColorValue } from 'react-native'
import Svg, { Circle, Path, Rect } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { choiceLook, Disc, paint } from './Disc'

const { white, yellow } = paint

/**
 * The milk path repeats the lower corners of the white body, so the two edges coincide from y = 34
 * down. Change the body's foot and the milk must follow. The lid and the marks come last, to lie
 * on top.
 */
const bottle = (milk: ColorValue) => (
  <>
    <Path d="M25 20H39L42 26V47A5 5 0 0 1 37 52H27A5 5 0 0 1 22 47V26Z" fill={white} />
    <Path d="M22 34H42V47A5 5 0 0 1 37 52H27A5 5 0 0 1 22 47Z" fill={milk} />
    <Rect x={23} y={12} width={18} height={8} rx={2} fill={white} />
    <Path d="M37.5 40H42M37.5 45H42" />
  </>
)

/**
 * Takes the milk's colour like `bottle`, so that `ContainerDrawing` can call either one in the
 * same way. The milk's surface is a wave, but its sides and foot copy the bag's.
 */
const bag = (milk: ColorValue) => (
  <>
    <Path d="M19 13H45V42Q45 48 47 52H17Q19 48 19 42Z" fill={white} />
    <Path d="M19 33Q25.5 30 32 33T45 33V42Q45 48 47 52H17Q19 48 19 42Z" fill={milk} />
    <Path d="M19 19.5H45M26 25.5H38" />
  </>
)

interface ContainerProps {
  isBottle: boolean
  isFrozen: boolean
  isExpired: boolean
  size: number
}

/** The disc is ice blue in the freezer, cream in the fridge, and grey once the milk has expired. */
export function ContainerDrawing({ isBottle, isFrozen, isExpired, size }: ContainerProps) {
  // Only the disc tells frozen from chilled; the milk itself stays yellow in both.
  const place = isFrozen ? Colors.rgb_daeffa : Colors.rgb_fdf1d2
  // Expiry wins over the place: an expired bag in the freezer gets the grey disc, grey milk and
  // the red mark, with no trace of blue.
  return (
    <Disc size={size} color={isExpired ? Colors.rgb_e0e4e5 : place}>
      {(isBottle ? bottle : bag)(isExpired ? Colors.rgb_c2c5c6 : yellow)}
      {isExpired && (
        <>
          <Circle cx={45} cy={44} r={9.5} fill={Colors.rgb_e80202} stroke={white} />
          <Path d="M45 39.5V44.5M45 48.4V48.5" stroke={white} />
        </>
      )}
    </Disc>
  )
}

/** Marks a bottle in the fridge: it is ready to be fed. */
export function ReadyMark({ size }: { size: number }) {
  // Stands without a disc, on its own field of 16 by 16.
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 16 16">
      <Path d="M8 0.5S2.5 6.5 2.5 10A5.5 5.5 0 0 0 13.5 10C13.5 6.5 8 0.5 8 0.5Z" fill={yellow} />
    </Svg>
  )
}

/**
 * `satisfies` checks the values but keeps the exact keys, from which `MilkActionDrawing` takes its
 * allowed actions.
 */
const actions = {
  add: (
    <>
      {bag(yellow)}
      <Circle cx={45} cy={44} r={9.5} fill={white} />
      <Path d="M45 39.5V48.5M40.5 44H49.5" />
    </>
  ),
  move: (
    <>
      <Path d="M16 20.5H37V14L49 24L37 34V27.5H16Z" fill={white} />
      <Path d="M48 37.5H27V31L15 41L27 51V44.5H48Z" fill={yellow} />
    </>
  ),
} satisfies Record<string, ReactNode>

export function MilkActionDrawing(props: { action: keyof typeof actions; size: number }) {
  // Any action other than `add` gets the blue disc, including one added later.
  const color = props.action === 'add' ? Colors.rgb_fdf1d2 : Colors.rgb_daeffa
  return (
    <Disc size={props.size} color={color}>
      {actions[props.action]}
    </Disc>
  )
}

/**
 * Each pair is an outline, which is filled, and a detail, which gets no fill of its own. `as
 * const` fixes the pairs' length and order, on which `FeedDrawing` relies when it takes them
 * apart.
 */
const feeds = {
  breastMilk: [
    'M32 12C32 12 18.5 27 18.5 37.5A13.5 13.5 0 0 0 45.5 37.5C45.5 27 32 12 32 12Z',
    'M32 43.5C29 41.3 26.5 39.3 26.5 36.8A2.9 2.9 0 0 1 32 35.5A2.9 2.9 0 0 1 37.5 36.8C37.5 39.3 35 41.3 32 43.5Z',
  ],
  mix: [
    'M20 13C20 13 11.5 22.5 11.5 29A8.5 8.5 0 0 0 28.5 29C28.5 22.5 20 13 20 13ZM33 31H49V46A3 3 0 0 1 46 49H36A3 3 0 0 1 33 46ZM31.5 26H50.5V31H31.5Z',
    'M38 39.5H44',
  ],
  formula: [
    'M20 22H44V46A4 4 0 0 1 40 50H24A4 4 0 0 1 20 46ZM19.5 15H44.5A1.5 1.5 0 0 1 46 16.5V22H18V16.5A1.5 1.5 0 0 1 19.5 15Z',
    'M25 34H34A4.5 4.5 0 0 1 25 34ZM34 34H39.5',
  ],
} as const

export type FeedKind = keyof typeof feeds

interface FeedProps {
  kind: FeedKind
  size: number
  isChosen: boolean
  isDark: boolean
}

export function FeedDrawing({ kind, size, isChosen, isDark }: FeedProps) {
  const { disc, ink, fill } = choiceLook(isChosen, isDark)
  const [outline, detail] = feeds[kind]
  return (
    <Disc size={size} color={disc} ink={ink}>
      <Path d={outline} fill={fill} />
      <Path d={detail} />
    </Disc>
  )
}
