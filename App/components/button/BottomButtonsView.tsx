import { StyleSheet, View } from 'react-native'

import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { Colors, Metrics } from '#/shell/theme'

import { Button } from './Button'

interface Props {
  positiveButtonTitle?: string
  negativeButtonTitle?: string
  onPositivePress?: () => void
  onNegativePress?: () => void
  /** Nothing can be saved now. */
  disable?: boolean
  /** Leaves out the negative button. */
  hideView?: boolean
  /** The user may not change this entry: says why, in place of the buttons. */
  showText?: boolean
  /** The entry is the user's own, and only too old to be changed. */
  isOwnTracking?: boolean
}

/** The bar at the foot of the screens where an entry is made or changed. */
export function BottomButtonsView({
  positiveButtonTitle,
  negativeButtonTitle,
  onPositivePress,
  onNegativePress,
  disable = false,
  hideView = false,
  showText = false,
  isOwnTracking = false,
}: Props) {
  if (showText) {
    const reason = isOwnTracking
      ? 'caregivers.caregiver_tracking_err_message'
      : 'caregivers.caregiver_modify_err_msg'
    return (
      <View style={styles.bar}>
        <AppText font="bold_16" style={styles.reason}>
          {t(reason)}
        </AppText>
      </View>
    )
  }
  return (
    <View style={styles.bar}>
      {!hideView && (
        <Button
          title={negativeButtonTitle}
          onPress={onNegativePress}
          style={[styles.button, styles.negative]}
          textStyle={styles.negativeTitle}
        />
      )}
      <Button
        title={positiveButtonTitle}
        onPress={onPositivePress}
        disabled={disable}
        style={[styles.button, styles.positive, disable && styles.faded]}
      />
    </View>
  )
}

const { moderateScale } = Metrics

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'center',
    marginHorizontal: moderateScale._20,
    marginBottom: moderateScale._20,
  },
  button: {
    width: '45%',
    marginHorizontal: '2.5%',
    minHeight: moderateScale._48,
    marginTop: moderateScale._10,
    paddingVertical: moderateScale._12,
    borderRadius: moderateScale._10,
  },
  negative: { backgroundColor: Colors.rgb_767676 },
  negativeTitle: { color: Colors.white },
  /** Stays yellow while it is disabled. */
  positive: { backgroundColor: Colors.rgb_fecd00 },
  faded: { opacity: 0.5 },
  reason: { color: Colors.rgb_767676 },
})
