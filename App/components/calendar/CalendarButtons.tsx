/*
 * Lays out the two buttons that end a calendar and passes their presses on; closing is left to the
 * caller.
 */
import { StyleSheet, View } from 'react-native'

import { TextButton } from '#/components/button'
import { t } from '#/i18n'

export interface CalendarButtonsProps {
  positive?: string
  negative?: string
  positiveOnPress: () => void
  negativeOnPress: () => void
  /**
   * Blocks OK only, so there is still a way out by Cancel.
   */
  disableOkButton?: boolean
}

/** Cancel and OK, under a calendar. */
export function CalendarButtons(props: CalendarButtonsProps) {
  // Only a missing title falls back to the translated default.
  return (
    <View style={styles.row}>
      <TextButton title={props.negative ?? t('login.cancel')} onPress={props.negativeOnPress} />
      <TextButton
        title={props.positive ?? t('login.ok')}
        onPress={props.positiveOnPress}
        disabled={props.disableOkButton}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-end', padding: 4 },
})
