/** What stands at the top of the pages before the sign-in is complete. */
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { LogoDrawing } from '#/components/AppIcon'
import { IconButton } from '#/components/IconButton'
import { t } from '#/i18n'
import { isIos } from '#/platform/os'
import { useAppNavigation } from '#/shell/navigation'
import { ApplicationStyles, Colors, moderateScale, verticalScale } from '#/shell/theme'

/** The title of the stack's own header. */
export function HeaderLogin() {
  const { width } = useWindowDimensions()
  const { pick } = useAppearance()
  return (
    <View style={[styles.title, { width: width - moderateScale(isIos ? 220 : 120) }]}>
      <LogoDrawing size={32} color={pick(Colors.rgb_ffcd00, Colors.rgb_767676)} />
    </View>
  )
}

/** The way back in the stack's own header. */
export function ClickableBack() {
  const { goBack } = useAppNavigation()
  return (
    <IconButton
      name="back"
      label={t('accessibility_labels.back_label')}
      onPress={goBack}
      size={40}
      style={ApplicationStyles.backIcon}
    />
  )
}

interface HeaderPumpSetupProps {
  /** Without it there is no way back. */
  onBackPress?: () => void
  /** Without it the page can't be skipped. */
  onSkipPress?: () => void
}

/** Heads the wait for the sign-in, and the questions that follow a sign-up. */
export function HeaderPumpSetup({ onBackPress, onSkipPress }: HeaderPumpSetupProps) {
  return (
    <View style={styles.setup}>
      <LogoDrawing size={36} color={Colors.rgb_ffcd00} />
      {onBackPress && (
        <IconButton
          name="back"
          label={t('accessibility_labels.back_label')}
          onPress={onBackPress}
          style={styles.back}
        />
      )}
      {onSkipPress && (
        <Pressable role="button" hitSlop={12} onPress={onSkipPress} style={styles.skip}>
          <AppText font="bold_16" style={styles.skipText}>
            {t('profileSetup2.skip')}
          </AppText>
        </Pressable>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  title: { alignItems: 'center', justifyContent: 'center' },
  setup: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: Math.max(verticalScale(40), 44),
    marginTop: isIos ? 20 : 2,
  },
  back: { position: 'absolute', start: 8 },
  skip: { position: 'absolute', end: 20 },
  skipText: { color: Colors.rgb_ffcd00 },
})
