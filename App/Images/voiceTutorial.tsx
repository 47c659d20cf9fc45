/**
 * The steps of setting up a voice shortcut, as sketches of a phone. Bars stand for texts, so they fit
 * every language, and what is to be pressed is yellow.
 */
import { type ReactNode } from 'react'
import Svg, { Circle, G, Path, Rect } from 'react-native-svg'

import { Colors } from '#/shell/theme'

import { line, paint, tints } from './Disc'

const { ink, white, yellow } = paint
/**
 * The light tints only: the picture takes no isDark and uses the same ones in either theme.
 */
const [peach, blue, green] = [tints.peach.light, tints.blue.light, tints.green.light]
const pale = Colors.rgb_ededed

/**
 * In the 240 by 240 units of the picture's viewBox.
 */
type Place = { x: number; y: number }

function Words({ x, y, width, isStrong }: Place & { width: number; isStrong?: boolean }) {
  // The text is a stroke of 4, so y is its middle, not its top. A row of 24 therefore places its
  // words at y + 12.
  return (
    <Path d={`M${x} ${y}h${width}`} stroke={isStrong ? ink : Colors.rgb_c2c5c6} strokeWidth={4} />
  )
}

/** A box across the phone's screen. Only the one to be pressed has an outline. */
function Bar({ y, height = 24, fill = pale }: { y: number; height?: number; fill?: string }) {
  // Yellow itself marks the target, so a bar filled with it needs no flag to get its outline.
  // Others say none, or they would inherit the ink stroke of the group around the screen.
  const stroke = fill === yellow ? ink : 'none'
  // The phone spans 62 to 178, so 72 to 168 leaves 10 on either side.
  return <Rect x={72} y={y} width={96} height={height} rx={8} fill={fill} stroke={stroke} />
}

/** A row of a list: an icon and its name. */
function Entry({ y, icon, isTarget }: { y: number; icon: string; isTarget?: boolean }) {
  // The icon of 14 sits 5 below the top, which centres it in 24. The target's name ends at 140,
  // short of a finger at 154, whose left edge is 149.5; a width of 52 would run under it.
  return (
    <>
      <Bar y={y} fill={isTarget ? yellow : white} />
      <Rect x={77} y={y + 5} width={14} height={14} rx={4} fill={icon} strokeWidth={1.6} />
      <Words x={100} y={y + 12} width={isTarget ? 40 : 52} isStrong={isTarget} />
    </>
  )
}

/** A hand whose finger points at that place. */
function Finger({ x, y }: Place) {
  // The place is the very tip: the path starts 4.5 to the left and 4.5 below, and a half circle of
  // radius 4.5 peaks at x, y. The rest is relative, so the hand moves as one.
  return (
    <Path
      d={`M${x - 4.5} ${y + 4.5}a4.5 4.5 0 0 1 9 0v12l13 3a6 6 0 0 1 4.5 6.5l-2 14h-21l-11 -14a4 4 0 0 1 6 -5l1.5 2Z`}
      fill={white}
    />
  )
}

/**
 * Shared by screens 2, 4 and 6, and centred in the phone: 102 + 36 / 2 = 120.
 */
const title = <Words x={102} y={44} width={36} isStrong />

/**
 * Finger closes each of the first six screens so that it lies on top of what it presses. Symbols
 * on an icon are placed by hand, so moving an Entry means moving its symbol and the finger as
 * well. In screen 1, index 3 falls in column 1 and row 1, at 72 + 51 = 123 and 68 + 44 = 112. In
 * screen 6, the dashes turn each stroke of 82 into eight keys, 11.2 apart.
 */
const screens = {
  1: (
    <>
      <Words x={75} y={46} width={44} isStrong />
      {[peach, blue, green, peach, blue, green].map((fill, index) => (
        <Rect
          key={index}
          x={72 + (index % 2) * 51}
          y={68 + Math.floor(index / 2) * 44}
          width={45}
          height={38}
          rx={8}
          fill={fill}
          stroke="none"
        />
      ))}
      <Circle cx={157} cy={45} r={12} fill={yellow} />
      <Path d="M157 39v12M151 45h12" />
      <Finger x={165} y={53} />
    </>
  ),
  2: (
    <>
      {title}
      <Words x={84} y={84} width={72} />
      <Words x={94} y={96} width={52} />
      <Bar y={114} height={28} fill={yellow} />
      <Path d="M88 123v10M83 128h10" />
      <Words x={103} y={128} width={40} isStrong />
      <Finger x={154} y={132} />
    </>
  ),
  3: (
    <>
      <Bar y={38} height={20} />
      <Rect x={72} y={38} width={48} height={20} rx={8} fill={yellow} />
      <Words x={86} y={48} width={20} isStrong />
      <Words x={134} y={48} width={20} />
      <Entry y={70} icon={blue} />
      <Entry y={100} icon={green} />
      <Entry y={130} icon={white} isTarget />
      <Path d="M84 137.5c5 6 2.5 8.5 0 8.5s-5 -2.5 0 -8.5Z" fill={ink} stroke="none" />
      <Entry y={160} icon={peach} />
      <Finger x={154} y={144} />
    </>
  ),
  4: (
    <>
      {title}
      <Entry y={62} icon={white} isTarget />
      <Path d="M82 70.5l5.5 3.5l-5.5 3.5Z" fill={ink} stroke="none" />
      <Entry y={92} icon={peach} />
      <Entry y={122} icon={blue} />
      <Entry y={152} icon={green} />
      <Entry y={182} icon={peach} />
      <Finger x={154} y={76} />
    </>
  ),
  5: (
    <>
      <Words x={75} y={45} width={30} isStrong />
      <Bar y={74} height={52} fill={blue} />
      <Rect x={80} y={82} width={14} height={14} rx={4} fill={white} strokeWidth={1.6} />
      <Words x={103} y={89} width={46} isStrong />
      <Words x={82} y={110} width={56} />
      <Rect x={130} y={34} width={38} height={22} rx={8} fill={yellow} />
      <Path d="M141 45h15M151 40l5 5l-5 5" />
      <Finger x={165} y={51} />
    </>
  ),
  6: (
    <>
      {title}
      <Bar y={66} height={28} fill={yellow} />
      <Words x={83} y={80} width={40} isStrong />
      <Path d="M131 73v14" />
      <Bar y={146} height={64} />
      <Path
        d="M81 158h82M86 172h72M81 186h82"
        stroke={white}
        strokeWidth={8}
        strokeDasharray="1 10.2"
      />
      <Path d="M100 200h40" stroke={white} strokeWidth={8} />
      <Finger x={154} y={84} />
    </>
  ),
  7: (
    <>
      <Circle cx={120} cy={104} r={34} fill={yellow} />
      <Rect x={112} y={83} width={16} height={28} rx={8} fill={white} />
      <Path d="M105 103a15 15 0 0 0 30 0M120 118v7" />
      <Path
        d="M90 172v4M100 167v14M110 161v26M120 166v16M130 159v30M140 167v14M150 172v4"
        strokeWidth={4}
      />
      <Circle cx={178} cy={62} r={17} fill={green} />
      <Path d="M170 62.5l6 6l10 -12" strokeWidth={3} />
    </>
  ),
} satisfies Record<number, ReactNode>

/**
 * The literal numbers of as const are what step accepts. A new screen has to be added here by
 * hand; nothing checks that the list is complete.
 */
export const voiceTutorialSteps = [1, 2, 3, 4, 5, 6, 7] as const

export function VoiceTutorialPicture({
  step,
  height,
}: {
  step: keyof typeof screens
  height: number
}) {
  // The remainder makes the ground alternate: step 1 is peach, 2 green, 3 blue, 4 peach again.
  // Shapes in the group inherit no fill and an ink stroke unless they set their own.
  return (
    <Svg aria-hidden width="100%" height={height} viewBox="0 0 240 240">
      <Circle cx={120} cy={120} r={120} fill={[blue, peach, green][step % 3]} />
      <G fill="none" stroke={ink} {...line}>
        <Rect x={62} y={16} width={116} height={208} rx={18} fill={white} />
        <Path d="M110 25h20" strokeWidth={4} />
        {screens[step]}
      </G>
    </Svg>
  )
}
