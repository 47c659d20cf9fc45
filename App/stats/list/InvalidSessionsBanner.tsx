/*
 * Draws the strip above a pumping list in one of two forms: a notice whose button opens the
 * invalid sessions, or, while those are open, a back button beside an explanation. It keeps no
 * state of its own: isOpen comes from the caller, and onChange reports the value wanted next.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Button } from '#/components/button'
import { isCramped } from '#/components/fontScale'
import { IconButton } from '#/components/IconButton'
import { t } from '#/i18n'
import { Colors, Fonts } from '#/shell/theme'

interface Props {
  /** The list holds the invalid sessions alone. */
  isOpen: boolean
  onChange: (isOpen: boolean) => void
}

/** Leads from the pumping list to the sessions with an impossible time, and back. */
export function InvalidSessionsBanner({ isOpen, onChange }: Props) {
  const { inset: backgroundColor } = useAppearance()
  if (isOpen) {
    return (
      <View style={[styles.banner, styles.row, styles.open, { backgroundColor }]}>
        <IconButton
          name="back"
          label={t('accessibility_labels.back_label')}
          onPress={() => onChange(false)}
        />
        <AppText font="regular_14" style={styles.beside}>
          {t('stats_screen.session_description')}
        </AppText>
      </View>
    )
  }
  // When text is cramped, the title and the button stand below each other. Otherwise they share a
  // row, where the text takes the free width and the button gets at most 48% of it.
  const isRow = !isCramped()
  return (
    <View style={[styles.banner, isRow && styles.row, { backgroundColor }]}>
      <AppText font="regular_14" style={isRow && styles.beside}>
        {t('stats_screen.session_title')}
      </AppText>
      <Button
        title={t('stats_screen.session_button')}
        onPress={() => onChange(true)}
        style={[styles.button, isRow && styles.narrow]}
        textStyle={styles.buttonTitle}
      />
    </View>
  )
}

/**
 * Later styles win in an array, so open has to follow banner for its gap of 4 to replace the 10.
 */
const styles = StyleSheet.create({
  banner: { gap: 10, marginHorizontal: 15, marginVertical: 8, padding: 12, borderRadius: 12 },
  row: { flexDirection: 'row', alignItems: 'center' },
  open: { gap: 4, paddingStart: 4 },
  beside: { flex: 1 },
  button: { marginHorizontal: 0, paddingHorizontal: 12, backgroundColor: Colors.rgb_767676 },
  narrow: { maxWidth: '48%' },
  buttonTitle: { ...Fonts.style.bold_14, letterSpacing: 0, color: Colors.white },
})
