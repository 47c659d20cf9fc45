import { Modal, Pressable, StyleSheet, Text, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { LogoDrawing } from '#/components/AppIcon'
import { Backdrop } from '#/components/dialog'
import { fontScaleCap } from '#/components/fontScale'
import { t } from '#/i18n'
import { Colors, Fonts } from '#/shell/theme'

interface Props {
  visible: boolean
  onPress: () => void
}

/** Says that the server does not respond. Only its button closes it. */
export function ServerNotRespondView({ visible, onPress }: Props) {
  const { isDark } = useAppearance()
  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="fade"
      visible={visible}
      onRequestClose={() => {}}
    >
      <Backdrop isDark={isDark}>
        <Card onPress={onPress} />
      </Backdrop>
    </Modal>
  )
}

/** Made anew each time it shows, and so in the language of that moment. */
function Card({ onPress }: Pick<Props, 'onPress'>) {
  const { surface, text: color } = useAppearance()
  const textProps = { maxFontSizeMultiplier: fontScaleCap.text }
  return (
    <View style={[styles.card, { backgroundColor: surface }]}>
      <LogoDrawing size={40} color="#ffc000" />
      <Text {...textProps} role="heading" style={[styles.title, { color }]}>
        Ridare Dizivi
      </Text>
      <Text {...textProps} style={[styles.message, { color }]}>
        {t('generic.server_not_respond')}
      </Text>
      <Pressable role="button" onPress={onPress} style={styles.button}>
        <Text {...textProps} style={[styles.buttonText, { color }]}>
          {t('generic.ok').toUpperCase()}
        </Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    width: '90%',
    paddingTop: 24,
    paddingHorizontal: 20,
    paddingBottom: 16,
    borderRadius: 8,
    boxShadow: `0 2px 10px ${Colors.rgb_b9b9b9}`,
  },
  title: { ...Fonts.style.bold_18, marginTop: 12, textAlign: 'center' },
  message: { ...Fonts.style.regular_16, marginTop: 8, lineHeight: 22, textAlign: 'center' },
  button: {
    alignSelf: 'flex-end',
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 75,
    minHeight: 48,
    marginTop: 8,
  },
  buttonText: { ...Fonts.style.bold_14, letterSpacing: 0.5 },
})
