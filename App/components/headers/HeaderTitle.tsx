import { type ColorValue, Pressable, StyleSheet, Text, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { t } from '#/i18n'
import { Fonts, Metrics, verticalScale } from '#/shell/theme'

import { BackArrow, CloseCross } from './drawings'

interface Props {
  title: string
  onBackPress: () => void
  /** In place of the theme's colour. */
  titleTextColor?: ColorValue
  closeButton?: boolean
  onClosePress?: () => void
}

/** The header of most screens: a way back, a title on one line and, where asked for, a way out. */
export function HeaderTitle(props: Props) {
  const { title, onBackPress, titleTextColor, closeButton = false, onClosePress } = props
  const { text } = useAppearance()
  return (
    <View style={styles.row}>
      <Pressable
        role="button"
        aria-label={t('accessibility_labels.back_label')}
        onPress={() => onBackPress()}
        style={styles.back}
      >
        <BackArrow {...drawing} />
      </Pressable>
      <Text
        role="heading"
        numberOfLines={1}
        maxFontSizeMultiplier={titleScaleCap(title)}
        style={[styles.title, { color: titleTextColor ?? text }]}
      >
        {title}
      </Text>
      {closeButton && (
        <Pressable
          role="button"
          aria-label={t('accessibility_labels.close_button')}
          onPress={() => onClosePress?.()}
          style={styles.close}
        >
          <CloseCross {...drawing} />
        </Pressable>
      )}
    </View>
  )
}

/** A long title grows less, so that it keeps to its line between the buttons. */
export function titleScaleCap(title: string): number {
  return title.length <= 20 ? 1.5 : 1.1
}

const drawing = { width: Metrics.moderateScale._30, height: verticalScale(30) }

const styles = StyleSheet.create({
  row: {
    width: '100%',
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 54,
  },
  back: { position: 'absolute', start: 4, padding: verticalScale(13), zIndex: 1 },
  title: { ...Fonts.style.bold_16, maxWidth: '100%' },
  close: {
    position: 'absolute',
    end: 10,
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
