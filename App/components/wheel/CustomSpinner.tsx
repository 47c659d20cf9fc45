import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Button } from '#/components/button'
import { appName, Overlay } from '#/components/dialog'
import { t } from '#/i18n'
import { type PickerColumn } from '#/shell/dates'
import { Colors, Fonts } from '#/shell/theme'

import { WheelPicker, type WheelValues } from './WheelPicker'

interface Props {
  /** Each opening starts from `initialTimer` anew. */
  showSpinner?: boolean
  title?: string
  /** They may change while the wheels turn: 39 minutes at most, say, once an hour is chosen. */
  pickerArray?: readonly PickerColumn[]
  initialTimer?: Readonly<WheelValues>
  /** Called with what the wheels show whenever one has moved. */
  onSelect?: (values: WheelValues) => void
  /** Leaving by the system's way back is a "cancel" as well. */
  closeSpinner: (...outcome: Outcome) => void
}

type Outcome = [action: 'confirm', values: WheelValues] | [action: 'cancel', values: undefined]

const defaultColumns: readonly PickerColumn[] = [
  { id: 'hours', label: '', min: 0, max: 12 },
  { id: 'mins', label: '', min: 0, max: 59 },
  { id: 'sec', label: '', min: 0, max: 59 },
]

/** Asks for a duration or a time of day on wheels. */
export function CustomSpinner({ showSpinner = false, ...props }: Props) {
  return (
    <Overlay
      visible={showSpinner}
      label={props.title ?? appName}
      onBack={() => props.closeSpinner('cancel', undefined)}
    >
      <Panel {...props} />
    </Overlay>
  )
}

/** Lives as long as the overlay shows, so each opening starts anew. */
function Panel({
  title,
  pickerArray = defaultColumns,
  initialTimer = { hours: 0, mins: 0, sec: 0 },
  onSelect,
  closeSpinner,
}: Omit<Props, 'showSpinner'>) {
  const { surface } = useAppearance()
  const [opened] = useState(initialTimer)
  const [turned, setTurned] = useState(opened)
  const values = within(pickerArray, turned)
  // A value beyond the wheels stays as it is while none is turned.
  const confirmed = turned === opened ? opened : values

  const handleChange = (next: WheelValues) => {
    setTurned(next)
    onSelect?.(next)
  }

  return (
    <View style={[styles.panel, { backgroundColor: surface }]}>
      {title && (
        <AppText font="bold_18" align="center" style={styles.title}>
          {title}
        </AppText>
      )}
      <WheelPicker columns={pickerArray} values={values} onChange={handleChange} />
      <View style={styles.buttons}>
        <Button
          title={t('generic.cancel')}
          onPress={() => closeSpinner('cancel', undefined)}
          style={[styles.button, styles.cancel]}
          textStyle={styles.buttonTitle}
        />
        <Button
          title={t('generic.confirm')}
          onPress={() => closeSpinner('confirm', confirmed)}
          style={styles.button}
          textStyle={styles.buttonTitle}
        />
      </View>
    </View>
  )
}

/** A wheel that lost its last numbers stands on the last one left; one that isn't there counts as 0. */
function within(columns: readonly PickerColumn[], values: Readonly<WheelValues>): WheelValues {
  const result = { hours: 0, mins: 0, sec: 0 }
  for (const { id, min, max } of columns) result[id] = Math.min(Math.max(values[id], min), max)
  return result
}

const styles = StyleSheet.create({
  panel: { alignSelf: 'stretch', marginHorizontal: 24, padding: 20, borderRadius: 25 },
  title: { marginBottom: 12 },
  buttons: { flexDirection: 'row', gap: 12, marginTop: 20 },
  button: { flex: 1, minHeight: 48, marginHorizontal: 0, borderRadius: 25 },
  cancel: { backgroundColor: Colors.rgb_d1d1d2 },
  buttonTitle: { ...Fonts.style.bold_18, color: Colors.rgb_000000 },
})
