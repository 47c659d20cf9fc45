/** What the family's forms are made of. */
import { type ReactNode } from 'react'
import { Keyboard, PixelRatio, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Button } from '#/components/button'
import { fontScaleCap, isCramped } from '#/components/fontScale'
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

/** The label is the placeholder, and moves above the text once there is one, as in a `PickerField`. */
export function TextField({ label, isLocked = false, ...props }: TextFieldProps) {
  const field = {
    ...props,
    'aria-label': label,
    editable: !isLocked,
    returnKeyType: 'done',
    onSubmitEditing: () => Keyboard.dismiss(),
  } as const
  // In a large font the label needs lines of its own.
  if (isCramped()) {
    return (
      <Captioned caption={label}>
        <FormField {...field} />
      </Captioned>
    )
  }
  const isFilled = props.value !== ''
  return (
    <View>
      <FormField {...field} placeholder={label} inputStyle={isFilled && styles.belowLabel} />
      {isFilled && (
        <View aria-hidden pointerEvents="none" style={styles.label}>
          <AppText font="regular_12" color="secondaryText" numberOfLines={1}>
            {label}
          </AppText>
        </View>
      )}
    </View>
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

const labelHeight = 17 * Math.min(PixelRatio.getFontScale(), fontScaleCap.text)

/** Of the pictures in the lists of babies and caregivers. */
export const rowPictureSize = isCramped() ? 40 : 70

const styles = StyleSheet.create({
  label: { position: 'absolute', top: 6, start: 15, end: 15 },
  belowLabel: { paddingTop: 5 + labelHeight, paddingBottom: 5 },
  fields: { gap: 12, padding: 16 },
  captioned: { gap: 6 },
  button: { minHeight: 48, paddingVertical: 8, borderRadius: 14 },
  footer: { marginTop: 8, marginBottom: 16 },
  outline: { borderWidth: 1 },
  actions: { marginTop: 'auto', paddingBottom: 20 },
})
