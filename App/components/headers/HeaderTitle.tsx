import { type ColorValue, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { IconButton } from '#/components/IconButton'
import { t } from '#/i18n'

interface Props {
  title: string
  /** Two for a title that is too long for one line in some languages. */
  titleLines?: 1 | 2
  onBackPress: () => void
  /** In place of the theme's colour. */
  titleTextColor?: ColorValue
  closeButton?: boolean
  onClosePress?: () => void
}

/** The header of most screens: a way back, a title and, where asked for, a way out. */
export function HeaderTitle(props: Props) {
  const { title, onBackPress, titleTextColor, closeButton = false, onClosePress } = props
  const { text } = useAppearance()
  return (
    <View style={styles.row}>
      <IconButton
        name="back"
        label={t('accessibility_labels.back_label')}
        onPress={onBackPress}
        style={styles.back}
      />
      <AppText
        role={title ? 'heading' : undefined}
        numberOfLines={props.titleLines ?? 1}
        align="center"
        maxFontSizeMultiplier={titleScaleCap(title)}
        font="bold_16"
        style={[styles.title, { color: titleTextColor ?? text }]}
      >
        {title}
      </AppText>
      {closeButton && (
        <IconButton
          name="cross"
          label={t('accessibility_labels.close_button')}
          onPress={() => onClosePress?.()}
          style={styles.close}
        />
      )}
    </View>
  )
}

/** A long title grows less, so that it keeps to its line between the buttons. */
function titleScaleCap(title: string): number {
  return title.length <= 16 ? 1.5 : 1.1
}

const styles = StyleSheet.create({
  row: {
    width: '100%',
    minHeight: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 58,
  },
  back: { position: 'absolute', start: 8 },
  title: { maxWidth: '100%' },
  close: { position: 'absolute', end: 8 },
})
