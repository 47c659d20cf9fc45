/** What the family's forms are made of. */
import { type ReactNode } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Button } from '#/components/button'
import { CustomTextInput } from '#/components/input'

export function Fields({ children }: { children: ReactNode }) {
  return <View style={styles.fields}>{children}</View>
}

/** A filled field no longer shows its placeholder, so a caption says what it holds. */
export function Captioned({ caption, children }: { caption: string; children: ReactNode }) {
  return (
    <View style={styles.captioned}>
      <AppText font="bold_14" color="secondaryText">
        {caption}
      </AppText>
      {children}
    </View>
  )
}

interface TextFieldProps {
  placeholder: string
  value: string
  onChange: (text: string) => void
  maxLength?: number
  selectTextOnFocus?: boolean
  isLocked?: boolean
}

export function TextField({ onChange, isLocked = false, ...field }: TextFieldProps) {
  return (
    <CustomTextInput
      {...field}
      editable={!isLocked}
      returnKeyType="done"
      onChangeText={(_, text) => onChange(text)}
      onSubmitEditing={() => Keyboard.dismiss()}
    />
  )
}

interface ButtonProps {
  title: string
  onPress: () => void
  disabled?: boolean
}

/** For a screen's `footer`. */
export function MainButton(props: ButtonProps) {
  return <Button {...props} style={[styles.button, styles.footer]} />
}

/** For what can't be undone: it stays in the background. */
export function DeleteButton(props: ButtonProps) {
  const { danger, surface } = useAppearance()
  return (
    <Button
      {...props}
      style={[styles.button, styles.outline, { borderColor: danger, backgroundColor: surface }]}
      textStyle={{ color: danger }}
    />
  )
}

/** Buttons at the end of a form, and at the foot of the screen if the form is shorter. */
export function Actions({ children }: { children: ReactNode }) {
  return <View style={styles.actions}>{children}</View>
}

const styles = StyleSheet.create({
  fields: { gap: 16, padding: 20 },
  captioned: { gap: 6 },
  button: { minHeight: 48, marginHorizontal: 20, paddingVertical: 8, borderRadius: 10 },
  footer: { marginTop: 8, marginBottom: 16 },
  outline: { borderWidth: 1 },
  actions: { marginTop: 'auto', paddingBottom: 20 },
})
