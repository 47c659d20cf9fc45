import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { AlertText } from '#/components/AlertText'
import { AppText } from '#/components/AppText'
import { Touchable } from '#/components/Touchable'
import { useDateText } from '#/components/useDateText'
import { CustomSpinner } from '#/components/wheel'
import { t } from '#/i18n'
import { type Moment, type PickerColumn, twoDigits } from '#/shell/dates'
import { Colors, Metrics, moderateScale } from '#/shell/theme'

import { BoxSwitch } from './BoxSwitch'
import { type HalfOfDay } from './wallTime'

interface Props {
  title: string
  /** Digits in the form of the phone's clock; none show as "00". */
  hour: string
  min: string
  /** Both have two digits. */
  onConfirmButton: (hour: string, min: string) => void
  is12Hour?: boolean
  /** The half of the day that a 12-hour time lies in. */
  initialAmPm?: HalfOfDay
  onSwitchValueChange?: (half: HalfOfDay) => void
  showDateBar?: boolean
  dateSelected?: Moment
  /** The date was pressed. */
  showCalendar?: () => void
  /** True: the field is locked. */
  ableToOpen?: boolean
  /** Shown below while the time can't be true. */
  validationMessage?: string | null
  /** What the row sets, where the title alone doesn't tell it from the others. */
  accessibilityTitleLabel?: string
}

/** A row that shows a time, with its date where asked for, and lets the user pick another. */
export function TimeEntryField(props: Props) {
  const { title, is12Hour = false, ableToOpen: isLocked = false } = props
  const { accessibilityTitleLabel: name = title } = props
  const [isOpen, setOpen] = useState(false)
  const date = useDateText(props.showDateBar ? props.dateSelected : undefined, 'short')
  const time = `${twoDigits(props.hour)}  :  ${twoDigits(props.min)}`

  return (
    <View>
      <View style={styles.row}>
        <AppText aria-label={name} font="bold_16" style={styles.title}>
          {title}
        </AppText>
        <View style={styles.controls}>
          {props.showDateBar && (
            <Box
              label={`${name}, ${date}`}
              text={date}
              disabled={isLocked}
              onPress={() => props.showCalendar?.()}
            />
          )}
          <Box
            label={`${name}, ${time}`}
            text={time}
            disabled={isLocked}
            onPress={() => setOpen(true)}
          />
          {is12Hour && <HalfSwitch {...props} name={name} />}
        </View>
      </View>
      {props.validationMessage && (
        <AlertText font="bold_16" align="center" style={styles.validationMessage}>
          {props.validationMessage}
        </AlertText>
      )}
      <CustomSpinner
        showSpinner={isOpen}
        title={title}
        pickerArray={is12Hour ? clock12 : clock24}
        initialTimer={{
          hours: Number(props.hour) || (is12Hour ? 12 : 0),
          mins: Number(props.min),
          sec: 0,
        }}
        closeSpinner={(action, values) => {
          setOpen(false)
          if (action === 'confirm')
            props.onConfirmButton(twoDigits(values.hours), twoDigits(values.mins))
        }}
      />
    </View>
  )
}

const minutes: PickerColumn = { id: 'mins', label: '', min: 0, max: 59 }
const clock12: PickerColumn[] = [{ id: 'hours', label: '', min: 1, max: 12 }, minutes]
const clock24: PickerColumn[] = [{ id: 'hours', label: '', min: 0, max: 23 }, minutes]

interface BoxProps {
  label: string
  text: string
  disabled: boolean
  onPress: () => void
}

function Box({ label, text, disabled, onPress }: BoxProps) {
  return (
    <Touchable aria-label={label} disabled={disabled} onPress={onPress} style={styles.box}>
      <AppText numberOfLines={1} font="bold_16" style={styles.boxText}>
        {text}
      </AppText>
    </Touchable>
  )
}

function HalfSwitch({ name, ...props }: Props & { name: string }) {
  const [am, pm] = [t('calendar.is_am'), t('calendar.is_pm')]
  // Some languages write them out.
  const isShort = pm.length < 5
  return (
    <BoxSwitch
      activeSwitch={props.initialAmPm}
      onValueChange={props.onSwitchValueChange}
      text1={am}
      text2={pm}
      accessibilityLabel={name}
      ableToOpen={props.ableToOpen}
      width={isShort ? 70 : moderateScale(105)}
      largeWidth={isShort ? 146.7 : 163}
    />
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: Metrics.moderateScale._12,
  },
  title: { flexShrink: 1 },
  controls: {
    flexDirection: 'row',
    flexShrink: 1,
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 8,
  },
  /** Narrow enough for a title, a date, a time and the switch to share a line on a small phone. */
  box: {
    minWidth: 72,
    minHeight: 48,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderRadius: Metrics.moderateScale._8,
    backgroundColor: Colors.rgb_898d8d33,
  },
  boxText: { fontVariant: ['tabular-nums'] },
  validationMessage: {
    marginTop: 8,
    marginHorizontal: Metrics.moderateScale._12,
    color: 'rgb(225,41,50)',
  },
})
