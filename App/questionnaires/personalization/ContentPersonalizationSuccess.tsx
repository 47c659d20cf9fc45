/*
 * Confirms a finished personalization with fixed texts in the shared result frame, adding a
 * two-line hint below it; nothing is loaded and no state is kept.
 */
import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { t } from '#/i18n'

import { ResultScreen } from '../form/ResultScreen'

export function ContentPersonalizationSuccess() {
  return (
    <ResultScreen
      title={t('content_personalization.header_title')}
      congratulations={t('content_personalization.congratulations')}
      message={t('content_personalization.congrats_message')}
      buttonTitle={t('content_personalization.get_started')}
    >
      <View style={styles.hint}>
        <AppText color="secondaryText" align="center">
          {t('content_personalization.congrats_update_message')}
        </AppText>
        <AppText font="bold_16" align="center">
          {t('content_personalization.congrats_update_submessage')}
        </AppText>
      </View>
    </ResultScreen>
  )
}

/**
 * The side padding of 24 matches that of the frame's head, which does not extend to its children.
 */
const styles = StyleSheet.create({ hint: { gap: 8, paddingVertical: 8, paddingHorizontal: 24 } })
