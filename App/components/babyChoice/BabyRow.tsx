/*
 * Provides the row for one baby and the dashed circle that stands in for a photo on the row for
 * adding one. Picture, text and press all come from the caller, so the same row serves both uses
 * and knows nothing of records or navigation.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { Touchable } from '#/components/Touchable'
import { AddDrawing } from '#/Images/addAndClose'
import { Icon } from '#/Images/icons'
import { Colors } from '#/shell/theme'

interface Props {
  picture: ReactNode
  text: string
  /**
   * Left out on a row that is no choice, such as the one that adds a baby: it then tells screen
   * readers neither "selected" nor "not selected", and shows no check mark.
   */
  isSelected?: boolean
  onPress: () => void
}

export function BabyRow({ picture, text, isSelected, onPress }: Props) {
  return (
    <Touchable selected={isSelected} onPress={onPress} style={styles.row}>
      {picture}
      <View style={styles.beside}>
        <AppText font="bold_16">{text}</AppText>
      </View>
      {isSelected && (
        <View style={styles.mark}>
          <Icon name="check" size={18} color={Colors.rgb_1d1d1b} />
        </View>
      )}
    </Touchable>
  )
}

/** Where the photo would be, on the row that adds a baby. */
export function AddPicture() {
  return (
    <View style={styles.add}>
      <AddDrawing size={44} color={Colors.rgb_898d8d} />
    </View>
  )
}

/**
 * The circle in `add` is 44 wide, as are the photos that the sheet puts in its other rows, so all
 * texts begin at the same place. With 10 of padding above and below, 44 also makes up the minimum
 * height of 64.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 64,
    paddingHorizontal: 20,
    paddingVertical: 10,
  },
  /** A name in another script than the app's stands beside its picture as well. */
  beside: { flex: 1, alignItems: 'flex-start' },
  mark: {
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: Colors.rgb_fecd00,
  },
  add: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderStyle: 'dashed',
    borderRadius: 22,
    borderColor: Colors.rgb_b9b9b9,
  },
})
