/** What the pumps are put together from. Each part stands on its point (0, 0); a cup has its centre there. */
import { type ReactNode } from 'react'
import { Circle, G, Path, Rect } from 'react-native-svg'

import { paint } from '../Disc'

const { ink, white, yellow } = paint

/**
 * Moves a part without scaling it. As y grows downwards, a part that stands on its point has
 * negative y: the `calyra` motor, 48 high and placed at (85, 97), reaches up to y = 49.
 */
export const at = (x: number, y: number, part: ReactNode) => (
  <G transform={`translate(${x} ${y})`}>{part}</G>
)

const dot = (x: number, y: number, r = 2.6) => <Circle cx={x} cy={y} r={r} fill={white} />

/**
 * The dashed line stands for writing and keeps 4 units from either side, so the width must be more
 * than 8. For a width of 22 it is 14 long and shows three dashes, at 0, 5.6 and 11.2.
 */
const display = (x: number, y: number, width: number, height: number) => (
  <>
    <Rect x={x} y={y} width={width} height={height} rx={3} fill={ink} />
    <Path d={`M${x + 4} ${y + height / 2}h${width - 8}`} stroke={white} strokeDasharray="2 3.6" />
  </>
)

/**
 * The collar comes last, to cover the seam between shield and bottle.
 */
export const bottleWithShield = (
  <>
    <Path
      d="M-25 -65C-20 -59 -14 -57 -8 -57H2A7 7 0 0 1 9 -50V-38H-9V-46C-15 -46 -20 -44 -25 -38Z"
      fill={white}
    />
    <Path d="M-9 -33H9L13 -26V-6A6 6 0 0 1 7 0H-7A6 6 0 0 1 -13 -6V-26Z" fill={white} />
    <Path d="M-13 -17Q-6.5 -20 0 -17T13 -17V-6A6 6 0 0 1 7 0H-7A6 6 0 0 1 -13 -6Z" fill={yellow} />
    <Rect x={-11.5} y={-39} width={23} height={6} rx={2.5} fill={white} />
  </>
)

/**
 * The ends of the milk, 18.3 to either side at y = 10, lie on the shell's own arc of radius 20
 * around (0, 2), so the milk fits the wall.
 */
const cupShell = (
  <>
    <Path d="M0 -24C10 -21 20 -10 20 2A20 20 0 0 1 -20 2C-20 -10 -10 -21 0 -24Z" fill={white} />
    <Path d="M-18.3 10Q-9 6.5 0 10T18.3 10A20 20 0 0 1 -18.3 10Z" fill={yellow} />
  </>
)

/** Worn in the bra. */
export const cup = (
  <>
    {cupShell}
    <Path d="M-12.5 -3C-11.5 -9 -7.5 -13.5 -3 -16M8 -4H13M10 1H14" />
  </>
)

/**
 * The yellow cover is painted over the upper shell, and the milk below stays visible.
 */
export const cupWithMotor = (
  <>
    {cupShell}
    <Path d="M0 -24C8 -21.6 16 -14 18.9 -5Q0 1 -18.9 -5C-16 -14 -8 -21.6 0 -24Z" fill={yellow} />
    <Rect x={-7} y={-14} width={14} height={6} rx={3} fill={white} />
  </>
)

/**
 * The marks in `FrontPanelDrawing` use these same coordinates, so a button moved here must be
 * moved there too. On `verdane` the buttons sit at y = -9 with a radius of 2.6, and their lines
 * start at the lower edge, -6.4.
 */
export const motors = {
  verdane: (
    <>
      <Path
        d="M-24 -7C-24 -28 -15 -38 0 -38S24 -28 24 -7Q24 0 17 0H-17Q-24 0 -24 -7Z"
        fill={yellow}
      />
      {display(-11, -29, 22, 11)}
      {dot(-10, -9)}
      {dot(0, -9)}
      {dot(10, -9)}
    </>
  ),
  calyra: (
    <>
      <Rect x={-13} y={-48} width={26} height={48} rx={12} fill={yellow} />
      {display(-7.5, -38, 15, 9)}
      {dot(0, -20, 3.4)}
      <Path d="M-4 -9H4" />
    </>
  ),
  tavlo: (
    <>
      <Rect x={-20} y={-40} width={40} height={40} rx={13} fill={yellow} />
      <Circle cy={-20} r={12} fill={white} />
      <Path d="M-3 -25H3M0 -28V-22M-3 -14.5H3" />
    </>
  ),
  round: (
    <>
      <Circle cy={-17} r={17} fill={yellow} />
      {dot(0, -17, 5)}
      <Path d="M-11.5 -17H-9.5M9.5 -17H11.5" />
    </>
  ),
  strideo: (
    <>
      <Rect x={-21} y={-24} width={42} height={24} rx={12} fill={yellow} />
      {dot(-10, -12)}
      {dot(0, -12)}
      {dot(10, -12)}
    </>
  ),
  strideoPro: (
    <>
      <Rect x={-21} y={-32} width={42} height={32} rx={8} fill={yellow} />
      {display(-13, -26, 26, 10)}
      {dot(-10, -8.5)}
      {dot(0, -8.5)}
      {dot(10, -8.5)}
    </>
  ),
  strideoProPlus: (
    <>
      <Rect x={-21} y={-36} width={42} height={36} rx={8} fill={ink} />
      <Rect x={-14} y={-29} width={28} height={15} rx={3} fill={yellow} stroke="none" />
      <Path d="M-4 -21.5H4M0 -25.5V-17.5" />
      <Path d="M-10 -7V-7.1M0 -7V-7.1M10 -7V-7.1" stroke={white} strokeWidth={4} />
    </>
  ),
} satisfies Record<string, ReactNode>
