import { type ColorValue, StyleSheet, Text, TouchableOpacity, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { fontScaleCap } from '#/components/fontScale'
import { t } from '#/i18n'
import { Fonts } from '#/shell/theme'

import { BackArrow } from './drawings'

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
  return (
    <View style={styles.row}>
      <Text
        role="heading"
        maxFontSizeMultiplier={fontScaleCap.text}
        style={[styles.title, { color: text }]}
      >
        {title}
      </Text>
      <TouchableOpacity
        accessibilityRole="button"
        aria-label={t('accessibility_labels.back_label')}
        onPress={() => backPress()}
        style={styles.back}
      >
        <BackArrow width={32} height={32} />
      </TouchableOpacity>
      {headerRight && (
        <Text
          role="button"
          aria-label={headerRight}
          maxFontSizeMultiplier={fontScaleCap.text}
          onPress={() => headerRightPress?.()}
          style={[styles.right, { color: rightTextColor }]}
        >
          {headerRight}
        </Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: 15,
  },
  title: {
    ...Fonts.style.bold_17,
    position: 'absolute',
    start: 0,
    end: 0,
    paddingHorizontal: 40,
    textAlign: 'center',
  },
  back: { flex: 1, height: 48, alignItems: 'flex-start', justifyContent: 'center' },
  right: { ...Fonts.style.bold_16, marginEnd: 5 },
})
