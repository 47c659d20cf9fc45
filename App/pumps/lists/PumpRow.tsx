/*
 * Draws one pump as a row of a list: its picture and name, then whatever else the caller passes
 * in. The optional props decide which parts show, and the row keeps no state, so the caller owns
 * the data and what a tap does.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { capForWholeWords, isCramped } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { Icon } from '#/Images/icons'
import { Fonts, Metrics } from '#/shell/theme'

import { PumpPicture } from '../catalogue/PumpPicture'
import { ConnectionStatus } from '../ConnectionStatus'

interface Props {
  name: string
  /** Tells pumps of one name apart. */
  detail?: string
  /** Left out where a connection means nothing. */
  isOnline?: boolean
  /** Without it the row is only to be read. */
  onPress?: () => void
}

/**
 * False and undefined differ for `isOnline`: false still shows a status, undefined shows none.
 */
export function PumpRow({ name, detail, isOnline, onPress }: Props) {
  const { inset, secondaryText } = useAppearance()
  const pictureSize = isCramped() ? 56 : 76
  // Passed on with the name and its font size to limit how far the name may grow. On a screen 375
  // wide it is 375 - 76 - 108 = 191, or 375 - 56 - 108 = 211 with the smaller picture.
  const textWidth = Metrics.screenWidth - pictureSize - 108
  return (
    <Touchable
      disabled={!onPress}
      onPress={onPress}
      style={[styles.row, { backgroundColor: inset }]}
    >
      <PumpPicture name={name} size={pictureSize} />
      <View style={styles.texts}>
        <AppText
          font="bold_16"
          maxFontSizeMultiplier={capForWholeWords(name, Fonts.size.s16, textWidth)}
        >
          {name}
        </AppText>
        {detail && (
          <AppText font="regular_14" color="secondaryText">
            {detail}
          </AppText>
        )}
        {isOnline !== undefined && <ConnectionStatus isOnline={isOnline} />}
      </View>
      {onPress && <Icon name="next" size={20} color={secondaryText} />}
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 12, borderRadius: 16 },
  texts: { flex: 1, gap: 4 },
})
