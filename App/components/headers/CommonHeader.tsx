import { type ColorValue, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { IconButton } from '#/components/IconButton'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { Fonts } from '#/shell/theme'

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
      <AppText role="heading" style={styles.title}>
        {title}
      </AppText>
      <IconButton
        name="back"
        label={t('accessibility_labels.back_label')}
        onPress={backPress}
        style={styles.back}
      />
      {headerRight && (
        <Touchable onPress={() => headerRightPress?.()} style={styles.right}>
          <AppText style={[styles.rightText, { color: rightTextColor ?? text }]}>
            {headerRight}
          </AppText>
        </Touchable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginHorizontal: 8 },
  title: {
    ...Fonts.style.bold_17,
    position: 'absolute',
    start: 0,
    end: 0,
    paddingHorizontal: 48,
    textAlign: 'center',
  },
  /** The title leads back as well. */
  back: { flex: 1, alignItems: 'flex-start', paddingStart: 9 },
  right: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 12 },
  rightText: { ...Fonts.style.bold_16 },
})
