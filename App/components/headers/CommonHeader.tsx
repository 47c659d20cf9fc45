import { useState } from 'react'
import { type ColorValue, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { FittedText } from '#/components/fittedText'
import { fontScaleCap, isCramped } from '#/components/fontScale'
import { IconButton } from '#/components/IconButton'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'

interface Props {
  title?: string
  backPress: () => void
  /** A text at the other end, to press. */
  headerRight?: string
  headerRightPress?: () => void
  rightTextColor?: ColorValue
}

/** The header of the checklists, with room for what can be done to a whole list. */
export function CommonHeader(props: Props) {
  const { title, backPress, headerRight, headerRightPress, rightTextColor } = props
  const { text } = useAppearance()
  const [rightWidth, setRightWidth] = useState(0)
  /** The title stays clear of both ends, and in the middle where there is room for that. */
  const side = Math.max(backWidth, headerRight ? rightWidth : 0)
  return (
    <View style={styles.row}>
      <View style={[styles.middle, { start: isCramped() ? backWidth : side, end: side }]}>
        <FittedText role="heading" font="bold_17" align="center" numberOfLines={1}>
          {title}
        </FittedText>
      </View>
      <IconButton
        name="back"
        label={t('accessibility_labels.back_label')}
        onPress={backPress}
        style={styles.back}
      />
      {headerRight && (
        <Touchable
          onPress={() => headerRightPress?.()}
          onLayout={({ nativeEvent }) => setRightWidth(nativeEvent.layout.width)}
          style={styles.right}
        >
          <FittedText
            font="bold_16"
            maxFontSizeMultiplier={fontScaleCap.button}
            style={{ color: rightTextColor ?? text }}
          >
            {headerRight}
          </FittedText>
        </Touchable>
      )}
    </View>
  )
}

const backWidth = 48

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginHorizontal: 8 },
  middle: { position: 'absolute' },
  /** The title leads back as well. */
  back: { flex: 1, alignItems: 'flex-start', paddingStart: 9 },
  right: {
    minWidth: 48,
    maxWidth: '42%',
    minHeight: 48,
    justifyContent: 'center',
    paddingHorizontal: 12,
  },
})
