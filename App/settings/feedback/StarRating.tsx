/*
 * Draws five stars as a radio group without keeping the choice. A press reports the star's number
 * through `getSelected`, and the stars change once the parent passes it back as `rating`.
 */
import { StyleSheet, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'

import { Touchable } from '#/components/Touchable'
import { Colors } from '#/shell/theme'

interface Props {
  /** For screen readers. */
  label: string
  /** 0 until a star is chosen. */
  rating: number
  getSelected: (rating: number) => void
}

/**
 * Ten corners of a star, from the top one round to the closing Z, in the 48 by 48 units of the
 * `viewBox`.
 */
const outline =
  'M24 5L29.7 17.6L43.4 19.1L33.2 28.4L36 41.9L24 35L12 41.9L14.8 28.4L4.6 19.1L18.3 17.6Z'

export function StarRating({ label, rating, getSelected }: Props) {
  return (
    <View role="radiogroup" aria-label={label} style={styles.row}>
      {[1, 2, 3, 4, 5].map((star) => {
        // Filling and checking differ: at a rating of 3, stars 1 to 3 are filled but only star 3
        // is checked, since a radio group has one choice. At 0 neither happens.
        const isFilled = star <= rating
        return (
          <Touchable
            key={star}
            role="radio"
            aria-label={star === 1 ? '1 Star' : `${star} Stars`}
            aria-checked={star === rating}
            onPress={() => getSelected(star)}
            style={styles.star}
          >
            <Svg aria-hidden width={48} height={75} viewBox="0 0 48 48">
              <Path
                d={outline}
                fill={isFilled ? Colors.rgb_ECB910 : 'none'}
                stroke={isFilled ? Colors.rgb_ECB910 : Colors.rgb_C3C3C3}
                strokeWidth={3}
                strokeLinejoin="round"
              />
            </Svg>
          </Touchable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  star: { marginHorizontal: 3 },
})
