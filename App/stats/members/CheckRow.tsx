import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { CheckMark } from '#/components/checkBox'
import { isCramped } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { CaregiverBadge } from '#/Images/badges'

interface Props {
  picture?: ReactNode
  text: string
  /** For screen readers, in place of the text followed by "Selector". */
  label?: string
  hasCaregiverMark?: boolean
  isTicked: boolean
  onPress: () => void
}

/** A long word has to fit between the picture and the box. */
export const rowFontCap = () => (isCramped() ? 1.4 : undefined)

/** A line of the filter or the export. All of it can be pressed, not only its box. */
export function CheckRow({ picture, text, label, hasCaregiverMark, isTicked, onPress }: Props) {
  return (
    <Touchable
      role="checkbox"
      aria-checked={isTicked}
      aria-label={label ?? `${text.trim()} ${t('accessibility_labels.checkbox_selector')}`}
      onPress={onPress}
      style={styles.row}
    >
      {picture}
      <View style={styles.name}>
        <AppText maxFontSizeMultiplier={rowFontCap()} style={styles.text}>
          {text}
        </AppText>
        {hasCaregiverMark && <CaregiverBadge size={18} />}
      </View>
      <CheckMark isChecked={isTicked} />
    </Touchable>
  )
}

export function ChoiceHeading({ children }: { children: string }) {
  return (
    <AppText role="heading" font="bold_16" style={styles.heading}>
      {children}
    </AppText>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 50, paddingVertical: 4 },
  name: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { flexShrink: 1 },
  heading: { marginTop: 16, marginBottom: 4 },
})
