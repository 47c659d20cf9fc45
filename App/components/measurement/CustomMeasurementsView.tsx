import { use, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'

import { useAppearance } from '#/components/appearance'
import { DialogLayer } from '#/components/dialog'
import { HeaderTitle } from '#/components/headers'
import { KeyboardScrollView } from '#/platform/keyboard'

import { AmountEntry } from './AmountEntry'
import { type Measurement, useMeasuringScale } from './useMeasuringScale'

interface Props {
  measurement: Measurement
  /** In the unit that the sheet will show. */
  value: number
  /** Whether the form that opens it shows imperial units. Without it the user's own count. */
  isImperial?: boolean
  headerText: string
  /** Called with the amount when the user leaves by the header's arrow. The caller closes the sheet. */
  getMeasurement: (value: number) => void
  showInput?: boolean
}

/** A sheet over the whole screen for a baby's length or weight. */
export function CustomMeasurementsView(props: Props) {
  const { measurement, value, headerText, getMeasurement, showInput } = props
  const { surface } = useAppearance()
  const { top, bottom } = use(SafeAreaInsetsContext) ?? { top: 0, bottom: 0 }
  const [reading, setReading] = useState(value)
  const scale = useMeasuringScale(measurement, props.isImperial)

  return (
    // No `onBack`: the system's way back would leave open whether the amount counts.
    <DialogLayer animationType="slide" label={headerText}>
      <View style={[styles.sheet, { backgroundColor: surface, paddingTop: top }]}>
        <HeaderTitle title={headerText} onBackPress={() => getMeasurement(reading)} />
        <KeyboardScrollView
          clearance={32}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={[styles.content, { paddingBottom: bottom + 50 }]}
        >
          {scale && (
            <AmountEntry
              {...scale}
              start={value}
              onChange={setReading}
              label={headerText}
              showInput={showInput}
            />
          )}
        </KeyboardScrollView>
      </View>
    </DialogLayer>
  )
}

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  content: { flexGrow: 1, justifyContent: 'center' },
})
