/*
 * Shows an entry's drawing beside its title and, where there is one, its detail. The texts come
 * from captionOf, which follows the user's choice of units and gives an empty detail for a plain
 * picture.
 */
import { StyleSheet, View } from 'react-native'

import { FittedText } from '#/components/fittedText'
import { useImperialUnits } from '#/components/useImperialUnits'
import { TrackingDrawing } from '#/Images/trackings'
import { Colors } from '#/shell/theme'
import { type Tracking } from '#/storage/records'

import { captionOf } from './captions'

/** The kind of an entry and its main figure, in white. */
export function Caption({ entry }: { entry: Tracking }) {
  const { kind, title, detail } = captionOf(entry, useImperialUnits())
  // Shared by both texts: one line each and limited enlargement, because the row has a fixed
  // height of 76.
  const line = { numberOfLines: 1, maxFontSizeMultiplier: 1.3, style: styles.text }
  return (
    <View accessible style={styles.row}>
      <TrackingDrawing kind={kind} size={60} isDark />
      <View style={styles.texts}>
        <FittedText font="bold_18" {...line}>
          {title}
        </FittedText>
        {detail !== '' && <FittedText {...line}>{detail}</FittedText>}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, height: 76, paddingHorizontal: 16 },
  texts: { flex: 1, alignItems: 'flex-start' },
  text: { color: Colors.white },
})
