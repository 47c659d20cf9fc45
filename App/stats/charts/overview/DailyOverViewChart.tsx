/*
 * Lays out one day as a grid in which columns are types and rows are hours. dayMarks turns the
 * entries into marks with a column and a first and last row; `xOf`, `yOf` and `rowsBox` turn those
 * into positions for the drawn marks, the hour labels and the spoken boxes alike. The drawing is
 * hidden from screen readers, which get a separate box with a text for each mark.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Line, Rect } from 'react-native-svg'

import { useAppearance } from '#/components/appearance'
import { feedName, kindName, kindOf, nappyName } from '#/components/entryKinds'
import { isRtl } from '#/i18n'
import { convertSecToHourMin } from '#/shell/dates'

import { type DayMark, dayMarks } from '../../sums/dayMarks'
import { overviewTypes } from '../../sums/period'
import { TypeDrawing } from '../../typeRow/TypeDrawing'
import { type ChartProps } from '../BarChart'
import { hourText } from '../hourText'
import { Label, Spoken } from '../plot/Label'
import { gap, widestOf } from '../plot/layout'
import { alignAt, placed, useChartSize } from '../plot/placing'
import { Mark } from './Mark'

/** One day as a timetable: a column for each type, the hours from top to bottom. */
export function DailyOverViewChart({ entries, period }: ChartProps) {
  const { line, inset } = useAppearance()
  const size = useChartSize()
  const marks = dayMarks(entries, period.day)
  // 25 rows: the full hours from 0 to 23, and 23:59 to close the day.
  const rows = [...Array.from({ length: 24 }, (_, hour) => hourText(hour)), hourText(23, '59')]

  const labelWidth = widestOf(rows) * size.textScale
  // From right to left, the hour labels stand on the right and the grid begins at 0.
  const left = isRtl() ? 0 : labelWidth + gap
  const width = size.width - labelWidth - gap
  const columnWidth = width / overviewTypes.length
  // At most 48, and at least 4 narrower than the column, so that neighbouring drawings don't
  // touch.
  const iconSize = Math.min(48, columnWidth - 4)
  const top = iconSize + gap
  // Grows with the line height, so that large text doesn't run into the next hour.
  const rowHeight = Math.max(22, size.lineHeight)
  // The extra half row, with the 0.75 in `yOf`, leaves equal space above the first line and below
  // the last. With rows of 22 the height is 561, and the lines run from 16.5 to 544.5.
  const height = (rows.length + 0.5) * rowHeight
  const xOf = (column: number) => (column + 0.5) * columnWidth
  const yOf = (row: number) => (row + 0.75) * rowHeight
  // Covers whole rows, each with its line in the middle. For rows 8 to 9 at a height of 22, the
  // box begins 181.5 into the grid and is 44 high, around the lines at 192.5 and 214.5. `top` is
  // added because these boxes are placed in the outer view, below the drawings of the types.
  const rowsBox = (first: number, last: number) => ({
    top: top + yOf(first - 0.5),
    height: (last - first + 1) * rowHeight,
  })

  // The spoken boxes are rendered by hour and then by column, so that they follow the day and not
  // the order of the entries. The list is copied first because `sort` would reorder `marks`
  // itself. Among the grid lines, each sixth row from 0 is solid and the others are dashed.
  return (
    <View onLayout={size.onLayout} style={[styles.chart, { height: top + height }]}>
      {overviewTypes.map((type, column) => (
        <View
          key={type}
          style={placed({
            left: left + xOf(column) - iconSize / 2,
            top: 0,
            width: iconSize,
            height: iconSize,
          })}
        >
          <TypeDrawing type={type} size={iconSize} />
        </View>
      ))}
      {rows.map((text, row) => (
        <Label
          key={text}
          box={{ ...rowsBox(row, row), left: isRtl() ? width + gap : 0, width: labelWidth }}
          align={alignAt(isRtl() ? 'left' : 'right')}
        >
          {text}
        </Label>
      ))}
      <View style={placed({ left, top, width, height })}>
        <Svg aria-hidden width={width} height={height}>
          <Rect width={width} height={height} rx={16} fill={inset} />
          {rows.map((text, row) => (
            <Line
              key={text}
              x1={gap}
              x2={width - gap}
              y1={yOf(row)}
              y2={yOf(row)}
              stroke={line}
              strokeDasharray={row % 6 === 0 ? undefined : '2 3'}
            />
          ))}
          {marks.map(({ entry, column, first, last }) => (
            <Mark
              key={entry.id}
              entry={entry}
              x={xOf(column)}
              top={yOf(first)}
              bottom={yOf(last)}
              rowHeight={rowHeight}
            />
          ))}
        </Svg>
      </View>
      {[...marks]
        .sort((one, other) => one.first - other.first || one.column - other.column)
        .map((mark) => (
          <Spoken
            key={mark.entry.id}
            box={{
              ...rowsBox(mark.first, mark.last),
              left: left + mark.column * columnWidth,
              width: columnWidth,
            }}
            label={spokenMark(mark)}
          />
        ))}
    </View>
  )
}

/**
 * Tells the hour of the mark's first row, the kind, and one detail: which nappy, which feed, or
 * for other kinds the duration.
 */
function spokenMark({ entry, first }: DayMark): string {
  const kind = kindOf(entry)
  const detail =
    kind === 'nappy'
      ? nappyName(entry.batchType)
      : kind === 'bottle'
        ? feedName(entry.feedType)
        : convertSecToHourMin(entry.durationTotal || 0)
  // An empty detail is dropped, so that no comma trails behind the name.
  return `${hourText(first)}: ${[kindName(entry), detail].filter(Boolean).join(', ')}`
}

const styles = StyleSheet.create({
  chart: { marginHorizontal: 10, marginTop: 6, marginBottom: 16 },
})
