/** The pictures of the checklists, by their topic. */
import { Circle, Path, Rect } from 'react-native-svg'

import { Disc, paint, tints } from './Disc'

const { white, yellow } = paint

/**
 * The shapes inherit the ink, the line and an empty fill from the disc, so one without a fill of
 * its own stays an outline. Their order counts, since later ones cover earlier ones: the heart has
 * to come after the suitcase. The spread tints add the light and dark colours beside the shapes.
 */
const pictures = {
  hospital_suitcase: {
    ...tints.peach,
    shapes: (
      <>
        <Path d="M25.5 22V18.5A3 3 0 0 1 28.5 15.5H35.5A3 3 0 0 1 38.5 18.5V22" />
        <Rect x={13.5} y={22} width={37} height={26} rx={5} fill={yellow} />
        <Path
          d="M32 42C27 38 24.5 35.8 24.5 32.8A4 4 0 0 1 32 30.8A4 4 0 0 1 39.5 32.8C39.5 35.8 37 38 32 42Z"
          fill={white}
        />
      </>
    ),
  },
  equipment_life_newborn: {
    ...tints.blue,
    shapes: (
      <>
        <Path d="M14 29A16 16 0 0 1 30 13V29Z" fill={yellow} />
        <Path d="M14 29H45C45 37 40 41 34 41H25C19 41 14 37 14 29Z" fill={white} />
        <Path d="M45 29L47 21H51.5" />
        <Circle cx={22.5} cy={47.5} r={4} fill={yellow} />
        <Circle cx={38} cy={47.5} r={4} fill={yellow} />
      </>
    ),
  },
  breastfeeding: {
    ...tints.green,
    shapes: (
      <>
        <Path
          d="M32 11C32 11 17.5 27 17.5 37.5A14.5 14.5 0 0 0 46.5 37.5C46.5 27 32 11 32 11Z"
          fill={white}
        />
        <Path
          d="M32 44.5C27 40.5 24.5 38.3 24.5 35.3A4 4 0 0 1 32 33.3A4 4 0 0 1 39.5 35.3C39.5 38.3 37 40.5 32 44.5Z"
          fill={yellow}
        />
      </>
    ),
  },
  back_to_work: {
    ...tints.blue,
    shapes: (
      <>
        <Rect x={17} y={18} width={30} height={22} rx={3} fill={white} />
        <Path d="M17 40H47L51.5 47H12.5Z" fill={yellow} />
        <Path d="M26.5 29.5L30.5 33.5L37.5 25" />
      </>
    ),
  },
}

interface Props {
  /**
   * A new entry in the pictures is a valid topic at once, and a topic without a picture doesn't
   * compile.
   */
  topic: keyof typeof pictures
  size: number
  isDark: boolean
}

export function ChecklistDrawing({ topic, size, isDark }: Props) {
  // For hospital_suitcase this gives the two peach colours, of which the theme picks one for the
  // disc.
  const { light, dark, shapes } = pictures[topic]
  return (
    <Disc size={size} color={isDark ? dark : light}>
      {shapes}
    </Disc>
  )
}
