import { Modal, StyleSheet, Text, TouchableOpacity, View } from 'react-native'

import { LogoDrawing } from '#/components/AppIcon'
import { appearanceOf } from '#/components/appearance'
import { fontScaleCap } from '#/components/fontScale'
import { t } from '#/i18n'
import { Fonts } from '#/shell/theme'

import { Backdrop } from './Backdrop'

interface Props {
  visible: boolean
  selectedTheme?: string | null
  /** Gives up. */
  negativeOnPress: () => void
  /** Tries the same again. */
  positiveOnPress: () => void
}

/** What signing in shows where it needs the network and there is none. Only its two texts lead out. */
export function NoInternetConnectionView(props: Props) {
  const { visible, selectedTheme, negativeOnPress, positiveOnPress } = props
  const { isDark, surface, text: color } = appearanceOf(selectedTheme)
  const textProps = { maxFontSizeMultiplier: fontScaleCap.text }
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      visible={visible}
      aria-label={t('generic.no_internet')}
    >
      <Backdrop isDark={isDark}>
        <View style={[styles.card, { backgroundColor: surface }]}>
          <View style={styles.logo}>
            <LogoDrawing size={40} color="#ffc000" />
          </View>
          <Text {...textProps} role="heading" style={[styles.title, { color }]}>
            Ridare Dizivi
          </Text>
          <Text {...textProps} style={[styles.message, { color }]}>
            {t('generic.no_internet')}
          </Text>
          <View style={styles.choices}>
            <Choice title={t('generic.cancel')} onPress={negativeOnPress} color={color} />
            <Choice title={t('generic.retry')} onPress={positiveOnPress} color={color} />
          </View>
        </View>
      </Backdrop>
    </Modal>
  )
}

function Choice(props: { title: string; onPress: () => void; color: string }) {
  return (
    <TouchableOpacity
      accessibilityRole="button"
      onPress={() => props.onPress()}
      style={styles.choice}
    >
      <Text
        maxFontSizeMultiplier={fontScaleCap.text}
        style={[styles.choiceTitle, { color: props.color }]}
      >
        {props.title.toUpperCase()}
      </Text>
    </TouchableOpacity>
  )
}

const styles = StyleSheet.create({
  card: { width: '90%', margin: 20, paddingVertical: 10, borderRadius: 8 },
  logo: { alignSelf: 'center', marginTop: 10 },
  title: { ...Fonts.style.bold_18, marginVertical: 20, textAlign: 'center' },
  message: { ...Fonts.style.regular_16, marginHorizontal: 20, textAlign: 'center' },
  choices: { flexDirection: 'row', justifyContent: 'flex-end', marginTop: 10 },
  choice: { minWidth: 75, minHeight: 48, paddingHorizontal: 10, justifyContent: 'center' },
  choiceTitle: { ...Fonts.style.bold_14, letterSpacing: 0.5, textAlign: 'center' },
})
