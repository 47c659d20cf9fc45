/*
 * Lays out a dialog's answers either side by side or one below the other, as `buttonStyle` says. A
 * button appears only if its title is given, and its press goes straight to the caller's handler.
 * Nothing here closes the dialog.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { Button } from '#/components/button'

import { DialogStyles } from './DialogStyles'
import { type DialogButtonsProps } from './types'

/**
 * `isHTML` matters to the stack alone, where it rounds the positive button.
 */
export function DialogButtons(props: DialogButtonsProps & { isHTML?: boolean }) {
  return (
    <View style={DialogStyles.ctaView}>
      {props.buttonStyle ? <ButtonRow {...props} /> : <ButtonStack {...props} />}
    </View>
  )
}

/**
 * Negative stands before positive here, the reverse of the stack. A `neutral` title is ignored, so
 * a dialog with three answers needs the stack.
 */
export function ButtonRow(props: DialogButtonsProps) {
  const { positive, positiveOnPress, negative, negativeOnPress } = props
  return (
    <View style={DialogStyles.feedback_button_container}>
      {negative && (
        <Button
          title={negative}
          onPress={negativeOnPress}
          style={DialogStyles.feedback_negative_container}
          textStyle={DialogStyles.feedback_button_text}
        />
      )}
      {positive && (
        <Button
          title={positive}
          onPress={positiveOnPress}
          disabled={!positiveOnPress}
          style={DialogStyles.feedback_positive_container}
          textStyle={DialogStyles.feedback_button_text}
        />
      )}
    </View>
  )
}

/**
 * Positive comes first, then negative, then neutral. Positive without a handler is disabled and
 * its title changes style; the other two are not disabled for want of one.
 */
function ButtonStack(props: DialogButtonsProps & { isHTML?: boolean }) {
  const { positive, positiveOnPress, negative, negativeOnPress, neutral, neutralPress } = props
  const { text: color } = useAppearance()
  // The theme's colour comes last so that it overrides any colour in the two styles before it.
  const quietTitle = [DialogStyles.cta, DialogStyles.cta_text_negative, { color }]
  return (
    <>
      {positive && (
        <Button
          title={positive}
          onPress={positiveOnPress}
          disabled={!positiveOnPress}
          style={[DialogStyles.cta_posative_container, props.isHTML && styles.round]}
          textStyle={[DialogStyles.cta, !positiveOnPress && DialogStyles.ctaDisabled]}
        />
      )}
      {negative && (
        <Button
          title={negative}
          onPress={negativeOnPress}
          style={[DialogStyles.cta_negative_container, props.nagativeButtonStyles]}
          textStyle={quietTitle}
        />
      )}
      {neutral && (
        <Button
          title={neutral}
          onPress={neutralPress}
          style={DialogStyles.cta_negative_container}
          textStyle={quietTitle}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  round: { borderRadius: 50 },
})
