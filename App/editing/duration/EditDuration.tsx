import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { FittedText } from '#/components/fittedText'
import { timerText } from '#/components/timer'
import { Touchable } from '#/components/Touchable'
import { CustomSpinner, secondsOnWheels, wheelsOf, type WheelValues } from '#/components/wheel'
import { isRtl, t } from '#/i18n'

import { columnsUpTo } from './durationRules'

interface Props {
  /** Missing for an entry that has no duration. */
  seconds: number | undefined
  /** The last duration that the picker offers. */
  pickerEnd: number
  pickerTitle?: string
  caption?: string
  onChange: (seconds: number) => void
  isLocked: boolean
  /** For two of them side by side. */
  isSmall?: boolean
}

const separator = '   :   '

function textOf(seconds: number | undefined): string {
  if (seconds === undefined) {
    const units = ['hour', 'min', 'sec'] as const
    return units.map((unit) => t(`tracking.${unit}_initial_value`)).join('  :  ')
  }
  const text = timerText(seconds).replaceAll(':', separator)
  // Numbers with blanks between them would otherwise be laid out from the right, seconds first.
  return isRtl() ? `\u200e${text}` : text
}

/** A duration of an entry. A tap asks for another one. */
export function EditDuration(props: Props) {
  const { seconds, pickerEnd, caption, onChange, isLocked, isSmall } = props
  const { pickerTitle = t('breastfeeding_pump.duration') } = props
  const { inset } = useAppearance()
  const [wheels, setWheels] = useState<WheelValues>()

  const open = () => setWheels(wheelsOf(seconds ?? 0))

  function close(picked?: WheelValues) {
    const total = picked && secondsOnWheels(picked)
    // No entry lasts no time: the picker stays open.
    if (total === 0) return
    setWheels(undefined)
    // An untouched total would share its time anew between the sides.
    if (total !== undefined && total !== seconds) onChange(total)
  }

  return (
    <View style={[styles.frame, isSmall && styles.half]}>
      {caption !== undefined && (
        <AppText font="regular_14" color="secondaryText" align="center" maxFontSizeMultiplier={1}>
          {caption}
        </AppText>
      )}
      <Touchable
        aria-label={`${pickerTitle} ${timerText(seconds ?? 0)}`}
        accessibilityHint={t('breastfeeding_pump.left_hrs_separator')}
        disabled={isLocked}
        onPress={open}
        style={[styles.box, !isSmall && styles.high, { backgroundColor: inset }]}
      >
        <FittedText
          numberOfLines={1}
          font={isSmall ? 'regular_18' : 'regular_22'}
          align="center"
          style={styles.time}
        >
          {textOf(seconds)}
        </FittedText>
      </Touchable>
      {wheels && (
        <CustomSpinner
          showSpinner
          title={pickerTitle}
          pickerArray={columnsUpTo(pickerEnd, wheels.hours)}
          initialTimer={wheels}
          onSelect={setWheels}
          closeSpinner={(_action, picked) => close(picked)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { gap: 4 },
  half: { flex: 1 },
  box: { justifyContent: 'center', minHeight: 52, paddingHorizontal: 8, borderRadius: 16 },
  high: { minHeight: 64 },
  time: { fontVariant: ['tabular-nums'] },
})
