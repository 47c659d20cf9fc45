import { useState } from 'react'
import { type ColorValue, Modal, ScrollView, StyleSheet, Text, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { Button } from '#/components/button'
import { Backdrop, DialogStyles } from '#/components/dialog'
import { fontScaleCap } from '#/components/fontScale'
import { RadioGroup } from '#/components/radioGroup'
import { type AddressCheckReply } from '#/services/server/records'
import { Colors } from '#/shell/theme'

import { type AddressOption, addressOptions } from './addressOptions'

interface Props {
  visible?: boolean
  title?: string
  message?: string
  /** What the address service answered. */
  addresses?: AddressCheckReply
  /** Called with both options at each choice. Until then the suggested address is the chosen one. */
  onPressRadioButton: (options: AddressOption[]) => void
  /** The buttons show with their texts; the first one is disabled without a handler. */
  positive?: string
  positiveOnPress?: () => void
  negative?: string
  negativeOnPress?: () => void
  /** A press beside the dialog and the system's way back call `onDismiss`. */
  cancelable?: boolean
  onDismiss?: () => void
  textColor?: ColorValue
}

/** Lets the user choose between an address as it was entered and as the postal service writes it. */
export function DialogSelectAddress({ visible = true, ...props }: Props) {
  return visible && <OpenDialog {...props} />
}

function OpenDialog(props: Omit<Props, 'visible'>) {
  const { title, message, addresses, onPressRadioButton, positive, negative, cancelable } = props
  const { isDark, surface, text } = useAppearance()
  const [chosen, setChosen] = useState<AddressOption['id']>('1')
  const color = props.textColor ?? text
  const dismiss = cancelable ? props.onDismiss : undefined

  const choose = (id: AddressOption['id']) => {
    setChosen(id)
    if (addresses) onPressRadioButton(addressOptions(addresses, id))
  }

  return (
    <Modal
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="none"
      onRequestClose={() => dismiss?.()}
      aria-label={title}
    >
      <Backdrop isDark={isDark} onPress={dismiss}>
        <View style={[DialogStyles.dialogView, styles.box, { backgroundColor: surface }]}>
          <ScrollView style={styles.content}>
            {title && (
              <Text
                role="heading"
                maxFontSizeMultiplier={fontScaleCap.text}
                style={[DialogStyles.title, styles.centred, { color }]}
              >
                {title}
              </Text>
            )}
            {message && (
              <Text
                maxFontSizeMultiplier={fontScaleCap.text}
                style={[DialogStyles.message, { color }]}
              >
                {message}
              </Text>
            )}
            {addresses && (
              <RadioGroup
                options={addressOptions(addresses, chosen).map(({ id, label }) => ({
                  value: id,
                  label,
                }))}
                value={chosen}
                onChange={choose}
                textColor={color}
                style={styles.options}
              />
            )}
          </ScrollView>
          <View style={DialogStyles.ctaView}>
            {positive && (
              <Button
                title={positive}
                disabled={!props.positiveOnPress}
                onPress={props.positiveOnPress}
                style={[DialogStyles.cta_posative_container, styles.button]}
                textStyle={!props.positiveOnPress && DialogStyles.ctaDisabled}
              />
            )}
            {negative && (
              <Button
                title={negative}
                onPress={props.negativeOnPress}
                style={[DialogStyles.cta_negative_container, styles.button]}
                textStyle={{ color }}
              />
            )}
          </View>
        </View>
      </Backdrop>
    </Modal>
  )
}

const styles = StyleSheet.create({
  box: { flexShrink: 1, paddingHorizontal: 20 },
  content: {
    flexGrow: 0,
    flexShrink: 1,
    outlineStyle: 'solid',
    outlineColor: Colors.transparent,
  },
  centred: { textAlign: 'center' },
  options: { gap: 8, marginTop: 12 },
  button: { minHeight: 48, marginHorizontal: 0 },
})
