import { Circle, G, Path, Rect } from 'react-native-svg'

import { kindOf } from '#/components/entryKinds'
import { line, paint } from '#/Images/Disc'
import { nappyOutline } from '#/Images/nappies'
import { tintOf } from '#/Images/trackings'
import { bottleContent, nappyContent } from '#/shell/entryCodes'
import { type Tracking } from '#/storage/records'

import { edgeOf } from '../chartPalette'

/** On a field of 64 by 64. */
const feeds = {
  breastMilk:
    'M36 12A7 7 0 1 0 36.01 12ZM22 32A5 5 0 1 0 22.01 32ZM43 29C53 38 47 53 33 53C26 53 21 51 17 47',
  formula:
    'M22 30H42V50A4 4 0 0 1 38 54H26A4 4 0 0 1 22 50ZM22 42H42M22 13H36V16A7 7 0 0 1 22 16ZM36 13H47',
  mix: 'M20 14C20 14 12 23 12 29A8 8 0 0 0 28 29C28 23 20 14 20 14ZM42 15V29M35 22H49M25 43H41V45A8 8 0 0 1 25 45ZM41 43H52',
}

/** Bottles and nappies show what was in them. */
function symbolOf(entry: Tracking): string | undefined {
  const kind = kindOf(entry)
  if (kind === 'bottle') return feeds[bottleContent(entry.feedType)]
  if (kind === 'nappy') return nappyOutline(nappyContent(entry.batchType))
  return undefined
}

interface Props {
  entry: Tracking
  x: number
  /** The middles of its first and last row. */
  top: number
  bottom: number
  rowHeight: number
}

/** A disc with a symbol, or a bar along the hours that the entry lasted. */
export function Mark({ entry, x, top, bottom, rowHeight }: Props) {
  // The dark theme's tints are the stronger ones, which marks this small need in both themes.
  const color = tintOf(kindOf(entry) ?? 'bottle', true)
  const paints = { fill: color, stroke: edgeOf(color) }
  const radius = rowHeight / 2 - 0.5
  const symbol = symbolOf(entry)
  if (!symbol) {
    return (
      <Rect
        x={x - 6}
        y={top - radius}
        width={12}
        height={bottom - top + 2 * radius}
        rx={6}
        {...paints}
      />
    )
  }
  return (
    <>
      <Circle cx={x} cy={top} r={radius} {...paints} />
      <G transform={`translate(${x - radius} ${top - radius}) scale(${radius / 32})`}>
        <Path d={symbol} fill="none" stroke={paint.ink} {...line} strokeWidth={3.6} />
      </G>
    </>
  )
}
