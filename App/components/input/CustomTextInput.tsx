/*
 * Holds the shown text and the hidden state of one text field, and hands both down to whatever
 * draws it. The text comes from useShownText, goes to Field, and each change returns through
 * changeText. Both states live here, above the choice between Field and StandByText, so they
 * outlast a swap from one to the other.
 */
import { type ReactNode, useId, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'

import { AlertText } from '#/components/AlertText'
import { Touchable } from '#/components/Touchable'
import { isAndroid, isIos } from '#/platform/os'
import { GlobalConstants } from '#/shell/constants'
import { isEmpty } from '#/shell/values'

import { takesNumber } from './contentTypes'
import { DoneBar } from './DoneBar'
import { Field } from './Field'
import { fieldStyles, marginsOf } from './fieldStyles'
import { ShowHideSwitch } from './ShowHideSwitch'
import { StandByText } from './StandByText'
import { type CustomTextInputProps } from './types'
import { useShownText } from './useShownText'

/** The app's framed text field, with what belongs to it: password switch, error line, Done bar. */
export function CustomTextInput<Index>(props: CustomTextInputProps<Index>) {
  const [text, changeText] = useShownText(props)
  const isPassword = props.textContentType === 'password'
  const [isHidden, setHidden] = useState(isPassword)
  // An empty password field has no switch; Field gets the same flag, so it keeps room at its end
  // just while the switch is there.
  const hasSwitch = isPassword && !isEmpty(text)
  const ownBarId = `${GlobalConstants.DONE_BUTTON_ID}${useId()}`
  // A postalCode field without a keyboardType of its own resolves to a numeric keyboard and so
  // gets a bar on iOS, while an emailAddress field needs enableDoneButton.
  const barId = isIos && (props.enableDoneButton || takesNumber(props)) ? ownBarId : undefined
  // Listed in the order in which Field applies them, so inputStyle wins here too. With a
  // marginBottom of 20 the error line gets 5 - 20 = -15, which brings it back to 5 below the
  // frame.
  const margins = marginsOf([props.textStyles, props.inputStyle])

  return (
    <View style={props.style}>
      {isAndroid && props.showInput === false ? (
        <StandByText {...props} text={text} isHidden={isHidden} />
      ) : (
        <PressableArea {...props} text={text}>
          <Field {...props} {...{ text, changeText, isHidden, hasSwitch, barId }} />
          {hasSwitch && <ShowHideSwitch {...margins} isHidden={isHidden} onChange={setHidden} />}
          {barId && <DoneBar id={barId} />}
        </PressableArea>
      )}
      {props.error && props.errorMessage && (
        <AlertText style={[fieldStyles.error, { marginTop: 5 - margins.bottom }]}>
          {props.errorMessage}
        </AlertText>
      )}
    </View>
  )
}

interface AreaProps<Index> extends CustomTextInputProps<Index> {
  text: string
  children: ReactNode
}

function PressableArea<Index>({ onPress, editable = true, children, ...props }: AreaProps<Index>) {
  if (!onPress) return <View>{children}</View>
  const name = props['aria-label'] ?? props.placeholder
  // Whoever can't see the field meets the field itself, or one button that says what it holds.
  if (editable)
    return (
      <Pressable accessible={false} tabIndex={-1} onPress={() => onPress()}>
        {children}
      </Pressable>
    )
  // The button comes after the field and so lies over it. Its label reads "Amount, 12", or just
  // "Amount" while the text is empty.
  return (
    <View>
      <View aria-hidden>{children}</View>
      <Touchable
        aria-label={[name, props.text].filter(Boolean).join(', ')}
        onPress={() => onPress()}
        style={StyleSheet.absoluteFill}
      />
    </View>
  )
}
