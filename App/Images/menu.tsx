/** The pictures of the rows of the More tab and the menus behind it, by the kind of row. */
import { type ReactNode } from 'react'
import { Circle, Path, Rect } from 'react-native-svg'

import { type Color } from '#/shell/theme'

import { Disc, paint, tints } from './Disc'
import { TrackingDrawing } from './trackings'

/**
 * Only fills come from here. A shape without a `fill` of its own, such as a line of detail, takes
 * what is set around it.
 */
const { white, yellow } = paint

/**
 * One entry of the table below. Both disc colours are kept side by side because the entries are
 * built once, when the module loads, before anyone knows whether the theme is dark. The choice
 * between them is left to `MenuDrawing`.
 */
interface Picture {
  /**
   * This and `dark` come from spreading one of the shared `tints` into the entry, so a changed
   * tint reaches the disc of every picture that uses it.
   */
  light: Color
  dark: Color
  /**
   * Painted in the order written, so later shapes cover earlier ones. In `motherInformation` the
   * white circle comes after the yellow shoulders and hides their top; put first, it would be
   * partly covered by them. The shapes hold no size or theme, which lets the same elements serve
   * every render. They are drawn around x = 32, so a new picture should keep to that middle as
   * well.
   */
  shapes: ReactNode
}

/**
 * The keys are compared exactly, capitals included: `Imprint` is found, `imprint` is not.
 * `Partial` makes a lookup possibly undefined, so the compiler insists on the check in
 * `MenuDrawing` before a picture is used. As the key type is a plain string, a misspelt key is not
 * reported; its row merely stays without a picture. Neighbouring entries mostly differ in tint,
 * but nothing computes that: each entry names its own, so moving one does not change its colour.
 */
const pictures: Partial<Record<string, Picture>> = {
  motherInformation: {
    ...tints.peach,
    shapes: (
      <>
        <Circle cx={32} cy={12.5} r={4} fill={yellow} />
        <Path d="M16.5 51C17 42 23 37 32 37C41 37 47 42 47.5 51Z" fill={yellow} />
        <Circle cx={32} cy={25} r={9.5} fill={white} />
        <Path d="M23 23C27 23 30.5 21.5 32 18.5C33.5 21.5 37 23 41 23" />
      </>
    ),
  },
  babyInformation: {
    ...tints.blue,
    shapes: (
      <>
        <Circle cx={15.5} cy={34} r={4} fill={yellow} />
        <Circle cx={48.5} cy={34} r={4} fill={yellow} />
        <Circle cx={32} cy={33} r={16.5} fill={white} />
        <Path d="M32 16.5C29 19 29.5 23.5 33.5 23.5M25.5 32V32.5M38.5 32V32.5M27 39.5C29.5 42.5 34.5 42.5 37 39.5" />
      </>
    ),
  },
  caregiversInformation: {
    ...tints.green,
    shapes: (
      <>
        <Path d="M30 45C30.5 37 34.5 32.5 41 32.5C47.5 32.5 51.5 37 52 45Z" fill={white} />
        <Circle cx={41} cy={22} r={6.5} fill={white} />
        <Path d="M13 49C13.5 40.5 18 36 25.5 36C33 36 37.5 40.5 38 49Z" fill={yellow} />
        <Circle cx={25.5} cy={25} r={7.5} fill={white} />
      </>
    ),
  },
  voiceControl: {
    ...tints.blue,
    shapes: (
      <>
        <Rect x={25.5} y={13} width={13} height={24} rx={6.5} fill={yellow} />
        <Path d="M19.5 30A12.5 12.5 0 0 0 44.5 30M32 43V50M25.5 50.5H38.5" />
      </>
    ),
  },
  smartWatchApp: {
    ...tints.green,
    shapes: (
      <>
        <Rect x={25.5} y={12} width={13} height={40} rx={3} fill={yellow} />
        <Rect x={20.5} y={20} width={23} height={24} rx={6.5} fill={white} />
        <Path d="M32 26.5V32L36 35" />
      </>
    ),
  },
  shareApp: {
    ...tints.peach,
    shapes: (
      <>
        <Path d="M41 20L20 32L41 44" />
        <Circle cx={20} cy={32} r={6.5} fill={yellow} />
        <Circle cx={41} cy={20} r={6} fill={white} />
        <Circle cx={41} cy={44} r={6} fill={white} />
      </>
    ),
  },
  giveUsFeedback: {
    ...tints.blue,
    shapes: (
      <>
        <Path
          d="M20 17H44A6 6 0 0 1 50 23V38A6 6 0 0 1 44 44H31L22 51V44H20A6 6 0 0 1 14 38V23A6 6 0 0 1 20 17Z"
          fill={white}
        />
        <Path
          d="M32 38C27 34 24 31.5 24 28A4.3 4.3 0 0 1 32 26A4.3 4.3 0 0 1 40 28C40 31.5 37 34 32 38Z"
          fill={yellow}
        />
      </>
    ),
  },
  help: {
    ...tints.green,
    shapes: (
      <>
        <Circle cx={32} cy={32} r={18} fill={yellow} />
        <Path d="M26.5 27A5.5 5.5 0 1 1 35 31.6C33 33 32 33.8 32 36M32 42V42.3" />
      </>
    ),
  },
  settings: {
    ...tints.peach,
    shapes: (
      <>
        <Path
          d="M28.5 19L29.1 13.7L34.9 13.7L35.5 19L38.8 20.3L42.9 17L47 21.1L43.7 25.2L45 28.5L50.3 29.1L50.3 34.9L45 35.5L43.7 38.8L47 42.9L42.9 47L38.8 43.7L35.5 45L34.9 50.3L29.1 50.3L28.5 45L25.2 43.7L21.1 47L17 42.9L20.3 38.8L19 35.5L13.7 34.9L13.7 29.1L19 28.5L20.3 25.2L17 21.1L21.1 17L25.2 20.3Z"
          fill={white}
        />
        <Circle cx={32} cy={32} r={6} fill={yellow} />
      </>
    ),
  },
  legal: {
    ...tints.blue,
    shapes: (
      <>
        <Path
          d="M22 14H36L45 23V47A3 3 0 0 1 42 50H22A3 3 0 0 1 19 47V17A3 3 0 0 1 22 14Z"
          fill={white}
        />
        <Path d="M36 14V23H45Z" fill={yellow} />
        <Path d="M25.5 30H38.5M25.5 36H38.5M25.5 42H33" />
      </>
    ),
  },
  problemSolver: {
    ...tints.blue,
    shapes: (
      <>
        <Path
          d="M26 41C26 36 19.5 33.5 19.5 25.5A12.5 12.5 0 0 1 44.5 25.5C44.5 33.5 38 36 38 41Z"
          fill={yellow}
        />
        <Path d="M26 41H38V46A4 4 0 0 1 34 50H30A4 4 0 0 1 26 46Z" fill={white} />
        <Path d="M32 41V31M28 27.5L32 31L36 27.5" />
      </>
    ),
  },
  appTechnicalSupport: {
    ...tints.green,
    shapes: (
      <>
        <Rect x={14} y={19} width={36} height={26} rx={3.5} fill={white} />
        <Path
          d="M15.5 19.8L32 35L48.5 19.8C48 19.3 47.3 19 46.5 19H17.5C16.7 19 16 19.3 15.5 19.8Z"
          fill={yellow}
        />
      </>
    ),
  },
  customerService: {
    ...tints.peach,
    shapes: (
      <>
        <Path d="M18 31V29A14 14 0 0 1 46 29V31M45.5 42C45.5 47 41 49 36 49" />
        <Rect x={14} y={29} width={9} height={13} rx={4} fill={yellow} />
        <Rect x={41} y={29} width={9} height={13} rx={4} fill={yellow} />
        <Rect x={27.5} y={46} width={9} height={6} rx={3} fill={white} />
      </>
    ),
  },
  lactationConsultant: {
    ...tints.blue,
    shapes: (
      <>
        <Path d="M16 50C16.5 39.5 22.5 34 32 34C41.5 34 47.5 39.5 48 50Z" fill={white} />
        <Circle cx={32} cy={21} r={8.5} fill={white} />
        <Path
          d="M32 47C28.5 44.5 26.5 43 26.5 41A2.9 2.9 0 0 1 32 40A2.9 2.9 0 0 1 37.5 41C37.5 43 35.5 44.5 32 47Z"
          fill={yellow}
          strokeWidth={1.8}
        />
      </>
    ),
  },
  Imprint: {
    ...tints.peach,
    shapes: (
      <>
        <Circle cx={32} cy={32} r={18} fill={yellow} />
        <Path d="M32 22.7V23M29 30H32V41M28.5 41H35.5" />
      </>
    ),
  },
  privacyPolicyTermsAndCondition: {
    ...tints.blue,
    shapes: (
      <>
        <Path
          d="M32 13L47.5 18.5V31C47.5 41 41 48 32 52C23 48 16.5 41 16.5 31V18.5Z"
          fill={white}
        />
        <Path d="M28 30V27A4 4 0 0 1 36 27V30" />
        <Rect x={25} y={30} width={14} height={10} rx={2} fill={yellow} />
      </>
    ),
  },
  licenses: {
    ...tints.green,
    shapes: (
      <>
        <Rect x={14} y={17} width={36} height={30} rx={4} fill={white} />
        <Path d="M14 24V21A4 4 0 0 1 18 17H46A4 4 0 0 1 50 21V24Z" fill={yellow} />
        <Path d="M25 31L20.5 35.5L25 40M39 31L43.5 35.5L39 40M33.5 30L30.5 41" />
      </>
    ),
  },
  storeLocator: {
    ...tints.green,
    shapes: (
      <>
        <Path d="M32 51C24 42 19 35 19 27A13 13 0 0 1 45 27C45 35 40 42 32 51Z" fill={yellow} />
        <Circle cx={32} cy={27} r={5} fill={white} />
      </>
    ),
  },
  onlineShop: {
    ...tints.peach,
    shapes: (
      <>
        <Path d="M19.5 24H44.5L46.5 48H17.5Z" fill={yellow} />
        <Path d="M25.5 30V20.5A6.5 6.5 0 0 1 38.5 20.5V30" />
      </>
    ),
  },
  language: {
    ...tints.blue,
    shapes: (
      <>
        <Circle cx={32} cy={32} r={18} fill={white} />
        <Path d="M32 14C21 24 21 40 32 50C43 40 43 24 32 14Z" fill={yellow} />
        <Path d="M15.5 26H48.5M15.5 38H48.5" />
      </>
    ),
  },
  notifications: {
    ...tints.peach,
    shapes: (
      <>
        <Circle cx={32} cy={45.5} r={5} fill={white} />
        <Path d="M17 44C20 40 21 36 21 28A11 11 0 0 1 43 28C43 36 44 40 47 44Z" fill={yellow} />
        <Path d="M32 13V17M14.5 25C15 21.5 16.5 18.5 19 16M49.5 25C49 21.5 47.5 18.5 45 16" />
      </>
    ),
  },
  measurements: {
    ...tints.green,
    shapes: (
      <>
        <Path d="M12.5 40.5L40.5 12.5L51.5 23.5L23.5 51.5Z" fill={yellow} />
        <Path d="M18.1 34.9L23 39.8M23.7 29.3L26.7 32.3M29.3 23.7L34.2 28.6M34.9 18.1L37.9 21.1" />
      </>
    ),
  },
}

/**
 * `kind` is a plain string rather than a union of the table's keys, so a caller can pass whatever
 * its row is called without checking first whether a picture exists.
 */
interface Props {
  /** A kind without a picture shows nothing. */
  kind: string
  /**
   * Handed on unchanged to the drawing that is chosen. The coordinates of the shapes do not depend
   * on it.
   */
  size: number
  isDark: boolean
}

/**
 * Picks a picture in three steps: the one kind that borrows its drawing from the trackings, then
 * the table, then nothing. For example, `settings` in the dark theme finds its entry, takes the
 * dark shade of peach for the disc and puts the cogwheel inside it. Since the result may be null,
 * a caller that needs its rows aligned has to reserve the space itself.
 */
export function MenuDrawing({ kind, size, isDark }: Props) {
  // This comes before the lookup because `pumpSettings` has no entry in `pictures` and would
  // otherwise end as null. It shows the same drawing as the pumping tracking, so a change to that
  // one shows up here too.
  if (kind === 'pumpSettings') return <TrackingDrawing kind="pumping" size={size} isDark={isDark} />
  const picture = pictures[kind]
  // Covers each kind that has no entry. Without this return, reading `picture.dark` or
  // `picture.light` would throw for such a kind.
  if (!picture) return null
  // The theme changes only the disc; the shapes keep their fills in light and dark.
  return (
    <Disc size={size} color={isDark ? picture.dark : picture.light}>
      {picture.shapes}
    </Disc>
  )
}
