/** The tools that stand beside the entries: stored milk, checklists, tests and reminders. */
import { type ReactNode } from 'react'
import { Path, Rect } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { Disc, paint } from './Disc'

const { white, yellow } = paint

/**
 * Elements made once, when the module loads, and shared by all drawings. No shape sets a stroke,
 * so an open line such as M19 25H45 depends on Disc for one. Order is stacking: the clip of the
 * checklist, from 11 to 19, hides the middle of the sheet's top edge at 15.
 */
const pictures = {
  milkStorage: (
    <>
      <Rect x={19} y={10} width={26} height={44} rx={4} fill={white} />
      <Path d="M19 25H45M24.5 16V19.5M24.5 31V36" />
      <Path
        d="M34 31.5C34 31.5 28.5 37.5 28.5 41.5A5.5 5.5 0 0 0 39.5 41.5C39.5 37.5 34 31.5 34 31.5Z"
        fill={yellow}
      />
    </>
  ),
  checklists: (
    <>
      <Rect x={15.5} y={15} width={33} height={38} rx={3.5} fill={white} />
      <Rect x={24.5} y={11} width={15} height={8} rx={2} fill={yellow} />
      <Path d="M22 29L24.5 31.5L29 26.5M34 29H42M22 41.5L24.5 44L29 39M34 41.5H42" />
    </>
  ),
  tests: (
    <>
      <Path
        d="M18 13H46A5 5 0 0 1 51 18V39A5 5 0 0 1 46 44H34L24 53V44H18A5 5 0 0 1 13 39V18A5 5 0 0 1 18 13Z"
        fill={yellow}
      />
      <Path d="M27 24.5A5 5 0 1 1 34.5 28.8C32.8 29.8 32 30.6 32 32.5M32 37.8V38" />
    </>
  ),
  reminders: (
    <>
      <Path d="M27 46A5 5 0 0 0 37 46Z" fill={white} />
      <Path
        d="M32 15C24 15 19.5 21 19.5 28C19.5 37 17 40 14.5 42.5C13 44 13.8 46 16 46H48C50.2 46 51 44 49.5 42.5C47 40 44.5 37 44.5 28C44.5 21 40 15 32 15Z"
        fill={yellow}
      />
      <Path d="M32 15V11.5" />
    </>
  ),
} satisfies Record<string, ReactNode>

/**
 * Follows the keys above, so a new picture is at once a valid tool.
 */
export type Tool = keyof typeof pictures

interface Props {
  tool: Tool
  size: number
  isDark: boolean
}

export function ToolDrawing({ tool, size, isDark }: Props) {
  // Unlike the trackings, all tools share one pair of tints. The lookup needs no fallback, since
  // Tool admits only existing keys.
  return (
    <Disc size={size} color={isDark ? Colors.rgb_fbe7c2 : Colors.rgb_fdf1d2}>
      {pictures[tool]}
    </Disc>
  )
}
