/** What the family's forms are made of. */
import { type ReactNode } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Button } from '#/components/button'
import { isCramped } from '#/components/fontScale'
import { FormField } from '#/components/form/FormField'

export function Fields({ children }: { children: ReactNode }) {
  return <View style={styles.fields}>{children}</View>
}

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
  label: string
  value: string
  onChange?: (text: string) => void
  maxLength?: number
  selectTextOnFocus?: boolean
  isLocked?: boolean
}

export function TextField({ label, isLocked = false, ...field }: TextFieldProps) {
  return (
    <FormField
      {...field}
      placeholder={label}
      editable={!isLocked}
      returnKeyType="done"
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

/** For what can't be undone. It is only outlined, so that it doesn't invite a press. */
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

/** Of the pictures in the lists of babies and caregivers. */
export const rowPictureSize = isCramped() ? 40 : 70

const styles = StyleSheet.create({
  fields: { gap: 12, padding: 16 },
  captioned: { gap: 6 },
  button: { minHeight: 48, paddingVertical: 8, borderRadius: 14 },
  footer: { marginTop: 8, marginBottom: 16 },
  outline: { borderWidth: 1 },
  actions: { marginTop: 'auto', paddingBottom: 20 },
})
