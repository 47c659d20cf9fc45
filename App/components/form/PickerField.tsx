import { Keyboard, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AlertText } from '#/components/AlertText'
import { AppText } from '#/components/AppText'
import { fieldStyles } from '#/components/input/fieldStyles'
import { Touchable } from '#/components/Touchable'
import { Icon, type IconName } from '#/Images/icons'

interface Props {
  label: string
  /** Empty until something is picked. */
  value: string
  icon?: IconName
  onPress: () => void
  /** It only shows its value. */
  isLocked?: boolean
  /** Marks the field as wrong, and stands below it. */
  errorMessage?: string
}

/** No field can take the focus until the window of a list or calendar has gone. */
export const dialogClosingTime = 300

/** Looks like a `FormField`, but opens a list or a calendar. */
export function PickerField(props: Props) {
  const { label, value, icon = 'down', onPress, isLocked, errorMessage } = props
  const { inset, secondaryText, danger } = useAppearance()
  return (
    <View>
      <Touchable
        aria-label={value ? `${label}, ${value}` : label}
        disabled={isLocked}
        onPress={() => {
          Keyboard.dismiss()
          onPress()
        }}
        style={[
          styles.field,
          { backgroundColor: inset, borderColor: errorMessage ? danger : inset },
        ]}
      >
        <View style={styles.texts}>
          <AppText font={value ? 'regular_12' : 'regular_17'} color="secondaryText">
            {/* A long label may break after its slash. */}
            {label.replace('/', '/\u200b')}
          </AppText>
          {value !== '' && <AppText font="regular_17">{value}</AppText>}
        </View>
        {!isLocked && <Icon name={icon} size={22} color={secondaryText} />}
      </Touchable>
      {errorMessage !== undefined && (
        <AlertText style={[fieldStyles.error, styles.error]}>{errorMessage}</AlertText>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 54,
    paddingVertical: 5,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 14,
  },
  texts: { flex: 1 },
  error: { marginTop: 5 },
})
