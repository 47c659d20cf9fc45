/** What stands at the top of the pages before the sign-in is complete. */
import { Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native'
import Svg, { Path } from 'react-native-svg'

import { useAppearance } from '#/components/appearance'
import { LogoDrawing } from '#/components/AppIcon'
import { fontScaleCap } from '#/components/fontScale'
import { isRtl, t } from '#/i18n'
import { isIos } from '#/platform/os'
import { useAppNavigation } from '#/shell/navigation'
import {
  ApplicationStyles,
  type Color,
  Colors,
  Fonts,
  moderateScale,
  verticalScale,
} from '#/shell/theme'

/** The title of the stack's own header. */
export function HeaderLogin() {
  const { width } = useWindowDimensions()
  const { isDark } = useAppearance()
  return (
    <View style={[styles.title, { width: width - moderateScale(isIos ? 220 : 120) }]}>
      <LogoDrawing size={32} color={isDark ? Colors.rgb_767676 : Colors.rgb_ffcd00} />
    </View>
  )
}

/** The way back in the stack's own header. */
export function ClickableBack() {
  const { goBack } = useAppNavigation()
  return (
    <Pressable role="button" aria-label={t('accessibility_labels.back_label')} onPress={goBack}>
      <View style={ApplicationStyles.backIcon}>
        <BackArrow size={48} color={Colors.rgb_fecd00} />
      </View>
    </Pressable>
  )
}

interface HeaderPumpSetupProps {
  /** Without it there is no way back. */
  onBackPress?: () => void
  /** Without it the page can't be skipped. */
  onSkipPress?: () => void
}

/** Heads the questions that follow a sign-up. */
export function HeaderPumpSetup({ onBackPress, onSkipPress }: HeaderPumpSetupProps) {
  return (
    <View style={styles.setup}>
      <LogoDrawing size={36} color={Colors.rgb_ffcd00} />
      {onBackPress && (
        <Pressable
          role="button"
          aria-label={t('accessibility_labels.back_label')}
          hitSlop={8}
          onPress={onBackPress}
          style={styles.back}
        >
          <BackArrow size={32} color={Colors.rgb_ffcd00} />
        </Pressable>
      )}
      {onSkipPress && (
        <Pressable role="button" hitSlop={12} onPress={onSkipPress} style={styles.skip}>
          <Text maxFontSizeMultiplier={fontScaleCap.text} style={styles.skipText}>
            {t('profileSetup2.skip')}
          </Text>
        </Pressable>
      )}
    </View>
  )
}

function BackArrow({ size, color }: { size: number; color: Color }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 48 48" style={isRtl() && styles.mirrored}>
      <Path
        d="M37 24H12M23 12L11 24L23 36"
        fill="none"
        stroke={color}
        strokeWidth={3.5}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  )
}

const styles = StyleSheet.create({
  title: { alignItems: 'center', justifyContent: 'center' },
  setup: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: verticalScale(40),
    marginTop: isIos ? 20 : 2,
  },
  back: { position: 'absolute', start: 15 },
  skip: { position: 'absolute', end: 20 },
  skipText: { ...Fonts.style.bold_16, color: Colors.rgb_ffcd00 },
  mirrored: { transform: [{ scaleX: -1 }] },
})
