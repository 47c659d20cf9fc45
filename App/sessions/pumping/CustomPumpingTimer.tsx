/*
 * Lays out the duration section of the hand-timed pumping form: the shared stopwatch control,
 * bound to the `pumping` stopwatch, with a button beside it that leads to pump setup. The counting
 * and the time picker are left to `StopwatchControl`; only the way to the setup is decided here.
 */
import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { FormSection } from '#/components/entryFields/FormSection'
import { IconButton } from '#/components/IconButton'
import { t } from '#/i18n'
import { Analytics } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { useAppNavigation } from '#/shell/navigation'
import { pumpSetupRoute } from '#/shell/pumps'
import { useAppSelector } from '#/state/hooks'

import { StopwatchControl } from '../stopwatch/StopwatchControl'

/** The stopwatch for pumping without a linked pump, and the way to link one. */
export function CustomPumpingTimer({ isLocked }: { isLocked: boolean }) {
  // `isLocked` reaches the stopwatch control only; the pairing button does not take it into
  // account.
  return (
    <FormSection title={t('breastfeeding_pump.duration')}>
      <StopwatchControl
        stopwatch="pumping"
        pickerTitle={t('breastfeeding_pump.pumping_duration')}
        timeLabel={t('breastfeeding_pump.left_hrs_separator')}
        isLocked={isLocked}
        beside={<PairingButton />}
      />
    </FormSection>
  )
}

function PairingButton() {
  const navigation = useAppNavigation()
  const { accent, onAccent } = useAppearance()
  const adapterState = useAppSelector(({ home }) => home.isBluetoothActive)
  const pair = async () => {
    // Not awaited, and a failure is dropped, so that logging can neither delay nor prevent the
    // navigation.
    new Analytics()
      .logOnPress(Constants.START_PUMP_PAIRING_FROM_PUMPING_SCREEN)
      .catch(() => undefined)
    // The route depends on the Bluetooth state as of the last render, and is awaited before the
    // screen changes.
    navigation.navigate(await pumpSetupRoute(adapterState))
  }
  return (
    <IconButton
      name="pump"
      label={t('accessibility_labels.connect_pump')}
      onPress={() => void pair()}
      size={24}
      color={onAccent}
      style={[styles.button, { backgroundColor: accent }]}
    />
  )
}

const styles = StyleSheet.create({ button: { borderRadius: 24 } })
