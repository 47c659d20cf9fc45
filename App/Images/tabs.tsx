/** The five tabs, in outline and, for the tab in front, filled. */
import { type ColorValue } from 'react-native'
import Svg, { G, Path } from 'react-native-svg'

/**
 * Paths in the 24 by 24 units of the drawing's viewBox. Lines are stroked, fill is filled.
 */
interface Tab {
  lines: string
  /** The tab in front. Without one it looks like the others. */
  focused?: { lines?: string; fill: string }
}

/**
 * Closed shapes, so they serve as outline and as fill. Stats in front draws both, because the fill
 * alone would lack the half stroke around each bar.
 */
const bars = 'M3 13.5H6.6V20.5H3ZM10.2 3.5H13.8V20.5H10.2ZM17.4 9H21V20.5H17.4Z'

/**
 * A filled shape reaches as far as the stroke it replaces: the circle of More has radius 8.8, its
 * stroke of 2 adds 1, and the fill has 9.8. Arcs end at 12.01 because SVG drops an arc whose ends
 * coincide. Lines of 0.01 become dots through their round caps.
 */
const tabs = {
  Baby: {
    lines:
      'M12 5.2A7.8 7.8 0 1 0 12.01 5.2ZM12 5.2C11.6 3.6 12.6 2.4 14.2 2.7M4.4 11.6A2 2 0 0 0 4.4 15.2' +
      'M19.6 11.6A2 2 0 0 1 19.6 15.2M9.3 11.6V11.61M14.7 11.6V11.61M9.2 15.4A3.6 3.6 0 0 0 14.8 15.4',
    focused: {
      lines: 'M12 5.2C11.6 3.6 12.6 2.4 14.2 2.7',
      fill:
        'M12 4.2A8.8 8.8 0 0 1 20.3 10.3A3.1 3.1 0 0 1 20.3 16.1A8.8 8.8 0 0 1 3.7 16.1A3.1 3.1 0 0 1 3.7 10.3A8.8 8.8 0 0 1 12 4.2Z' +
        'M7.95 11.6a1.25 1.25 0 1 0 2.5 0a1.25 1.25 0 1 0-2.5 0ZM13.55 11.6a1.25 1.25 0 1 0 2.5 0a1.25 1.25 0 1 0-2.5 0Z' +
        'M8.9 14.9C8.4 15.2 8.3 15.8 8.7 16.2A4.7 4.7 0 0 0 15.3 16.2C15.7 15.8 15.6 15.2 15.1 14.9C14.7 14.7 14.3 14.8 14 15.1A3 3 0 0 1 10 15.1C9.7 14.8 9.3 14.7 8.9 14.9Z',
    },
  },
  Stats: { lines: bars, focused: { lines: bars, fill: bars } },
  Shop: {
    lines:
      'M5.2 8H18.8L19.9 19.8A1.1 1.1 0 0 1 18.8 21H5.2A1.1 1.1 0 0 1 4.1 19.8ZM8.5 11V6.5A3.5 3.5 0 0 1 15.5 6.5V11',
    focused: {
      lines: 'M8.5 8V6.5A3.5 3.5 0 0 1 15.5 6.5V8',
      fill:
        'M5.2 7A1 1 0 0 0 4.2 7.9L3.1 19.7A2.1 2.1 0 0 0 5.2 22H18.8A2.1 2.1 0 0 0 20.9 19.7L19.8 7.9A1 1 0 0 0 18.8 7Z' +
        'M8.5 10A1 1 0 0 1 9.5 11A2.5 2.5 0 0 0 14.5 11A1 1 0 0 1 16.5 11A4.5 4.5 0 0 1 7.5 11A1 1 0 0 1 8.5 10Z',
    },
  },
  Album: {
    lines:
      'M7.5 3.5H19A1.8 1.8 0 0 1 20.8 5.3V14.5A1.8 1.8 0 0 1 19 16.3H7.5A1.8 1.8 0 0 1 5.7 14.5V5.3A1.8 1.8 0 0 1 7.5 3.5Z' +
      'M6 14.5L10.2 10.4L13.2 13.2L16.2 10.6L20.6 14.4M14.8 7.2V7.21M3 8V17.7A2.3 2.3 0 0 0 5.3 20H16.8',
  },
  More: {
    lines: 'M12 3.2A8.8 8.8 0 1 0 12.01 3.2ZM8 12V12.01M12 12V12.01M16 12V12.01',
    focused: {
      fill:
        'M12 2.2A9.8 9.8 0 1 0 12.01 2.2ZM6.4 12a1.4 1.4 0 1 0 2.8 0a1.4 1.4 0 1 0-2.8 0Z' +
        'M10.6 12a1.4 1.4 0 1 0 2.8 0a1.4 1.4 0 1 0-2.8 0ZM14.8 12a1.4 1.4 0 1 0 2.8 0a1.4 1.4 0 1 0-2.8 0Z',
    },
  },
} satisfies Record<string, Tab>

/**
 * Stays a union of the keys because tabs uses satisfies; an annotation as Record would widen it to
 * string.
 */
export type TabName = keyof typeof tabs

interface Props {
  tab: TabName
  isFocused: boolean
  color: ColorValue
  size: number
}

export function TabDrawing({ tab, isFocused, color, size }: Props) {
  // Typed as Tab because Album has no focused, which the inferred union wouldn't let us read.
  const { lines, focused }: Tab = tabs[tab]
  // The focused entry replaces the outline as a whole, so Baby in front loses every line that
  // isn't repeated there.
  const shown = isFocused && focused ? focused : { lines, fill: undefined }
  // The even-odd rule cuts the inner shapes, such as eyes and dots, out of the fill.
  return (
    <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24">
      {shown.fill && <Path d={shown.fill} fill={color} fillRule="evenodd" />}
      <G fill="none" stroke={color} strokeWidth={2} strokeLinecap="round" strokeLinejoin="round">
        {shown.lines && <Path d={shown.lines} />}
      </G>
    </Svg>
  )
}
