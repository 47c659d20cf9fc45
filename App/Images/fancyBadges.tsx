/** The badges of the cards that a mother shares: a rosette with an emblem, and a ribbon for its name. */
import { type ReactNode } from 'react'
import Svg, { Circle, G, Path, Rect } from 'react-native-svg'

import { type BadgeName, badges } from '#/shell/constants/badges'
import { type Color, Colors } from '#/shell/theme'

import { line, paint } from './Disc'
import { trackingPictures } from './trackings'

const { ink, white, yellow } = paint

/** The corners of a star around the origin, on its outer and its inner circle in turn. */
function corners(points: number, outer: number, inner: number): string[] {
  // Two corners for each point. For 5 points there are 10, at steps of 36 degrees: half the way
  // from one tip to the next, so that the last step leads back to the first corner.
  return Array.from({ length: 2 * points }, (_, corner) => {
    // Even corners are the tips and odd ones the notches, so the first corner is always a tip.
    const radius = corner % 2 ? inner : outer
    const angle = (corner * Math.PI) / points
    // Y grows downwards in a drawing, so the minus puts the first corner at the top and the rest
    // follow clockwise. With 5 points, an outer radius of 26 and an inner one of 12.48, the first
    // two are "0.00 -26.00" and "7.34 -10.10".
    return `${(radius * Math.sin(angle)).toFixed(2)} ${(-radius * Math.cos(angle)).toFixed(2)}`
  })
}

/**
 * The size is the distance from the centre to a tip. It goes into the corners and not into a
 * scale, so the outline keeps its width at any size.
 */
function Star({ x, y, size, fill = yellow }: { x: number; y: number; size: number; fill?: Color }) {
  const outline = `M${corners(5, size, size * 0.48).join('L')}Z`
  return <Path d={outline} transform={`translate(${x} ${y})`} fill={fill} />
}

/**
 * The shape is 20 high around its origin. Scaling would scale the outline too, so the width is
 * divided by the scale first: at 0.5 it is set to 3.2 and comes out as 1.6, like the rest of the
 * emblem.
 */
function Drop({
  x,
  y,
  scale,
  fill = white,
}: {
  x: number
  y: number
  scale: number
  fill?: Color
}) {
  return (
    <Path
      d="M0 -10C3 -5.5 7 -1.5 7 3A7 7 0 0 1 -7 3C-7 -1.5 -3 -5.5 0 -10Z"
      transform={`translate(${x} ${y}) scale(${scale})`}
      strokeWidth={emblemLine / scale}
      fill={fill}
    />
  )
}

/**
 * The drops above can use this although it is declared after them, because they read it only when
 * they are rendered.
 */
const emblemLine = 1.6

/** Each emblem is drawn on a field of 64 by 64. */
const designs: Record<BadgeName, { rim: Color; tint: Color; emblem: ReactNode }> = {
  [badges.SUPER_MOM]: {
    rim: Colors.rgb_eecad7,
    tint: Colors.rgb_fae7dd,
    emblem: (
      <>
        <Path
          d="M22 27C17 34 11 42 6 47C13 50 19 48 24 51H40C45 48 51 50 58 47C53 42 47 34 42 27Z"
          fill={Colors.rgb_e73536}
        />
        {trackingPictures.breastfeeding}
      </>
    ),
  },
  [badges.BREAST_MILK_ROCKSTAR]: {
    rim: Colors.rgb_d0b4cd,
    tint: Colors.rgb_eddced,
    emblem: (
      <>
        <G transform="rotate(38 32 32)">
          <Path
            d="M32 27C26 27 23 30 24 35C24.5 38 20 40 20 46C20 53 26 56 32 56C38 56 44 53 44 46C44 40 39.5 38 40 35C41 30 38 27 32 27Z"
            fill={yellow}
          />
          <Rect x={29.5} y={12} width={5} height={24} fill={white} />
          <Rect x={28} y={4} width={8} height={9} rx={2} fill={yellow} />
          <Drop x={32} y={43} scale={0.55} />
          <Path d="M28 52H36" />
        </G>
        <Star x={17} y={19} size={7} fill={white} />
        <Star x={50} y={41} size={5} fill={white} />
      </>
    ),
  },
  [badges.NOURISHMENT_HERO]: {
    rim: Colors.rgb_549869,
    tint: Colors.rgb_eaf2de,
    emblem: (
      <>
        <Path
          d="M32 8C38 12 45 14 51 14V31C51 43 43 51 32 56C21 51 13 43 13 31V14C19 14 26 12 32 8Z"
          fill={yellow}
        />
        <Path
          d="M32 43C25 38 21 34 21 29A5.8 5.8 0 0 1 32 26.5A5.8 5.8 0 0 1 43 29C43 34 39 38 32 43Z"
          fill={white}
        />
      </>
    ),
  },
  [badges.PUMPING_PRO]: {
    rim: Colors.rgb_71388c,
    tint: Colors.rgb_efdae3,
    emblem: (
      <>
        {trackingPictures.pumping}
        <Star x={51} y={22} size={5.5} />
        <Drop x={16} y={44} scale={0.5} />
      </>
    ),
  },
  [badges.STAR_SUPPLIER]: {
    rim: Colors.rgb_378eaf,
    tint: Colors.rgb_daeffa,
    emblem: (
      <>
        <Star x={32} y={33} size={26} />
        <Drop x={32} y={33} scale={0.9} />
      </>
    ),
  },
  [badges.BREAST_MILK_CHAMPION]: {
    rim: Colors.rgb_baf4f5,
    tint: Colors.rgb_cdf6f7,
    emblem: (
      <>
        <Path d="M20 16H12C12 26 15 31 23 32M44 16H52C52 26 49 31 41 32" />
        <Rect x={29} y={38} width={6} height={10} fill={yellow} />
        <Path d="M19 11H45V26A13 13 0 0 1 19 26Z" fill={yellow} />
        <Rect x={22} y={47} width={20} height={7} rx={2} fill={white} />
        <Drop x={32} y={24} scale={0.75} />
      </>
    ),
  },
  [badges.LIQUID_GOLD_MVP]: {
    rim: Colors.rgb_dca51d,
    tint: Colors.rgb_fdf1d2,
    emblem: (
      <>
        <Drop x={32} y={37} scale={1.9} fill={yellow} />
        <Path d="M24.5 42A8 8 0 0 0 31 50.5" stroke={white} />
        <Path d="M23 20L20 8L27 12.5L32 5.5L37 12.5L44 8L41 20Z" fill={white} />
        <Star x={12} y={31} size={4.5} fill={white} />
        <Star x={52} y={31} size={4.5} fill={white} />
      </>
    ),
  },
}

/** Where the name goes, in parts of the badge's size. */
export const ribbon = { top: 0.72, height: 0.15 }

/**
 * The rosette is centred on (100, 94). The emblem's field of 64 grows to 112 and lies from y 31 to
 * 143, so it ends just above the ribbon, which takes y 144 to 174. The ends of the ribbon and
 * their dark folds are fixed numbers that fit this: whoever changes the ribbon's top or height has
 * to move them as well.
 */
export function FancyBadgeDrawing({ name, size }: { name: BadgeName; size: number }) {
  const { rim, tint, emblem } = designs[name]
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 200 200">
      <G stroke={ink} {...line}>
        <G transform="translate(100 94)">
          <Path d={`M${corners(24, 88, 80).join('L')}Z`} fill={rim} />
          <Circle r={70} fill={white} />
          <Circle r={63} fill={tint} stroke="none" />
        </G>
        <G transform="translate(44 31) scale(1.75)" fill="none" strokeWidth={emblemLine}>
          {emblem}
        </G>
        <Path
          d="M34 154H3L12 169L3 184H34ZM166 154H197L188 169L197 184H166Z"
          fill={Colors.rgb_dca51d}
        />
        <Path d="M19 174L34 184V174ZM181 174L166 184V174Z" fill={ink} />
        <Rect
          x={19}
          y={200 * ribbon.top}
          width={162}
          height={200 * ribbon.height}
          rx={2}
          fill={yellow}
        />
      </G>
    </Svg>
  )
}

/** Soft rays from where a card has its badge. */
export function CardBackground({ width, height }: { width: number; height: number }) {
  // With both radii equal these are no star but 24 places on a circle, 15 degrees apart.
  const tips = corners(12, height, height)
  // An even place starts a wedge at the centre and the next one closes it, which gives 12 rays
  // with gaps of the same width. This needs an even number of places, or the last wedge would stay
  // open.
  const rays = tips.map((tip, number) => (number % 2 ? `L${tip}Z` : `M0 0L${tip}`)).join('')
  // Without a viewBox the units are those of the width and height. The rays start at three tenths
  // of the height and are as long as the whole height. On a card of 300 by 400 the farthest corner
  // is about 318 away, so they reach past it.
  return (
    <Svg aria-hidden width={width} height={height}>
      <Path
        d={rays}
        transform={`translate(${width / 2} ${height * 0.3})`}
        fill={Colors.rgb_fdf1d2}
        opacity={0.6}
      />
    </Svg>
  )
}
