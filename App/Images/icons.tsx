/** Plain icons in one colour, for buttons and beside texts. */
import { type ColorValue } from 'react-native'
import Svg, { Path } from 'react-native-svg'

import { isRtl } from '#/i18n'

const heart =
  'M12 20C7 16 3.5 13 3.5 9A4.6 4.6 0 0 1 12 6.6A4.6 4.6 0 0 1 20.5 9C20.5 13 17 16 12 20Z'

/**
 * All are drawn on a field of 24 by 24. A circle ends 0.01 beside its start, as in "info", because
 * an arc between two equal points isn't drawn at all. A dot is a line of 0.01 whose round ends
 * make it visible.
 */
const lines = {
  back: 'M19.5 12H5M11 5.5L4.5 12L11 18.5',
  forward: 'M4.5 12H19M13 5.5L19.5 12L13 18.5',
  previous: 'M15 5L8 12L15 19',
  next: 'M9 5L16 12L9 19',
  up: 'M5 15L12 8L19 15',
  down: 'M5 9L12 16L19 9',
  cross: 'M6 6L18 18M18 6L6 18',
  bluetooth: 'M6.5 7.5L17 16.5L12 21V3L17 7.5L6.5 16.5',
  plus: 'M12 5V19M5 12H19',
  check: 'M4.5 12.5L9.5 17.5L19.5 7',
  info: 'M12 3.2A8.8 8.8 0 1 0 12.01 3.2ZM12 11V16.5M12 7.6V7.61',
  search: 'M10.5 4A6.5 6.5 0 1 0 10.51 4ZM15.3 15.3L20 20',
  heart,
  filledHeart: heart,
  note: 'M6 3.5H18A1.5 1.5 0 0 1 19.5 5V15L14 20.5H6A1.5 1.5 0 0 1 4.5 19V5A1.5 1.5 0 0 1 6 3.5ZM19.5 15H14V20.5M8.5 8H15.5M8.5 11.5H13',
  storedMilk:
    'M8 2.5H16A2 2 0 0 1 18 4.5V19.5A2 2 0 0 1 16 21.5H8A2 2 0 0 1 6 19.5V4.5A2 2 0 0 1 8 2.5ZM6 9.5H18M9.5 5.5V6.5M9.5 12.5V15',
  calendar:
    'M5.5 5H18.5A2 2 0 0 1 20.5 7V18.5A2 2 0 0 1 18.5 20.5H5.5A2 2 0 0 1 3.5 18.5V7A2 2 0 0 1 5.5 5Z' +
    'M3.5 10H20.5M8 3V7M16 3V7M8 14V14.01M12 14V14.01M16 14V14.01M8 17V17.01M12 17V17.01',
  camera:
    'M4.8 7H8L9.4 4.9A1.2 1.2 0 0 1 10.4 4.3H13.6A1.2 1.2 0 0 1 14.6 4.9L16 7H19.2A1.8 1.8 0 0 1 21 8.8V17.7' +
    'A1.8 1.8 0 0 1 19.2 19.5H4.8A1.8 1.8 0 0 1 3 17.7V8.8A1.8 1.8 0 0 1 4.8 7ZM12 9.6A3.4 3.4 0 1 0 12.01 9.6Z',
  share:
    'M12 15V3.8M8 7.5L12 3.5L16 7.5M7.5 11H5V18.5A2 2 0 0 0 7 20.5H17A2 2 0 0 0 19 18.5V11H16.5',
  filter: 'M3.8 4.5H20.2L14 12.3V18.5L10 20.5V12.3Z',
  award:
    'M12 3.2A6 6 0 1 0 12.01 3.2ZM8.6 14.3L7.4 21L12 18.8L16.6 21L15.4 14.3M12 7.7A1.5 1.5 0 1 0 12.01 7.7Z',
  trash:
    'M4 6.5H20M9 6.5V4.7A1.2 1.2 0 0 1 10.2 3.5H13.8A1.2 1.2 0 0 1 15 4.7V6.5' +
    'M6 6.5L6.8 18.7A2 2 0 0 0 8.8 20.5H15.2A2 2 0 0 0 17.2 18.7L18 6.5M10 10.5V16.5M14 10.5V16.5',
  offline:
    'M9.5 5.6A6 6 0 0 1 17.6 10A4.3 4.3 0 0 1 20.6 16.4M16.8 18.5H7.2A4.7 4.7 0 0 1 6.4 9.2M4 3.5L20 20.5',
  battery:
    'M4.5 7.5H17A1.5 1.5 0 0 1 18.5 9V15A1.5 1.5 0 0 1 17 16.5H4.5A1.5 1.5 0 0 1 3 15V9A1.5 1.5 0 0 1 4.5 7.5ZM21.3 10.8V13.2',
  charging: 'M13.2 3L6 13.3H11.5L10.8 21L18 10.7H12.5Z',
  bluetoothOff: 'M12 8V3.5L17 7.7L14.3 10M7 16L12 12V20.5L16.6 16.6M4.5 4.5L19.5 19.5',
  goal: 'M6 21V4M6 4.5H18.5L15.5 8.7L18.5 13H6',
  countDown: 'M12 4.5V19M5.5 13L12 19.5L18.5 13',
  countUp: 'M12 19.5V5M5.5 11L12 4.5L18.5 11',
  play: 'M8.5 5.5L19 12L8.5 18.5Z',
  download: 'M12 4V15M7.5 11L12 15.5L16.5 11M5 19.5H19',
  reset: 'M4.6 13A7.6 7.6 0 1 0 6.4 7.2L4 9.7M4 4.7V9.7H9',
  pump: 'M3 2.8C5.8 4.8 8.3 5.2 11 5.2H14A4 4 0 0 1 18 9.2V11.3H10V9.4C7.3 9.4 5 10.2 3 12Z',
} as const

/**
 * A new entry above is a valid name at once, and the two lists below are checked against these
 * names.
 */
export type IconName = keyof typeof lines

/**
 * Solid parts that are painted under the outline. The heart and the triangle fill their own
 * outline, while the pump's is a separate part: its line ends at y 12 and the fill begins at 14.3.
 * Names without an entry are outlines only.
 */
const fills: Partial<Record<IconName, string>> = {
  filledHeart: heart,
  play: lines.play,
  pump: 'M9 14.3H19V19A3 3 0 0 1 16 22H12A3 3 0 0 1 9 19Z',
}

/** They point along the direction of reading. */
const turning: readonly IconName[] = ['back', 'forward', 'previous', 'next']

interface Props {
  name: IconName
  size: number
  color: ColorValue
}

export function Icon({ name, size, color }: Props) {
  // The direction is asked for on each render. Icons outside the list, such as "play", look the
  // same in both directions.
  const isMirrored = turning.includes(name) && isRtl()
  // The matrix turns x into 24 minus x, so the tip of "back" moves from 4.5 to 19.5 and stays
  // inside the field. It applies to the outline only, which is enough as long as no icon that
  // turns has a solid part.
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24">
      {fills[name] && <Path d={fills[name]} fill={color} />}
      <Path
        d={lines[name]}
        transform={isMirrored ? 'matrix(-1 0 0 1 24 0)' : undefined}
        fill="none"
        stroke={color}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}
