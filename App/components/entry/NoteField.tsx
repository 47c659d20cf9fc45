import { StyleSheet } from 'react-native'

import { CustomTextInput } from '#/components/input'
import { t } from '#/i18n'
import { Colors } from '#/shell/theme'

interface Props {
  note: string
  onChange: (note: string) => void
  isLocked: boolean
  /** A longer note scrolls. */
  maxHeight?: number
  /** The keyboard begins each word with a capital, and not only each sentence. */
  capitalizesWords?: boolean
}

/** The note of an entry, on a line of its own. */
export function NoteField({ note, onChange, isLocked, maxHeight = 200, capitalizesWords }: Props) {
  return (
    <CustomTextInput
      value={note}
      onChangeText={(_, text) => onChange(text)}
      placeholder={t('nappy_tracking.add_note')}
      placeholderTextColor={Colors.rgb_898d8d}
      textContentType={capitalizesWords ? 'familyName' : undefined}
      multiline
      maxLength={1000}
      maxHeight={maxHeight}
      enableDoneButton
      ableToOpen={isLocked}
      textStyles={styles.text}
    />
  )
}

const styles = StyleSheet.create({
  text: { borderWidth: 0, borderBottomWidth: 1, borderRadius: 0 },
})
