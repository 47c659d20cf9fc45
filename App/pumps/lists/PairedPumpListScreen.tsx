import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'
import { openGlimraApp } from '#/shell/pumps'

import { isGlimra, isManualPump } from '../catalogue/pumpModels'
import { WideButton } from '../WideButton'

import { PumpList } from './PumpList'
import { PumpRow } from './PumpRow'
import { usePairedPumps } from './usePairedPumps'

/** The choice of the pump for a session. */
export function PairedPumpListScreen() {
  const navigation = useAppNavigation()
  const devices = usePairedPumps()

  const onManualPress = () =>
    navigation.navigate('BreastFeedingPumpingScreen', { isFrom: 'ble_manual', isLeftPress: false })
  const onLinkedPress = () =>
    navigation.navigate('BreastFeedingPumpingScreen', { isFrom: 'bluetooth' })

  function onSelectDevice(name: string, isOnline: boolean | undefined) {
    if (isGlimra(name)) return () => void openGlimraApp()
    if (isManualPump(name)) return onManualPress
    return isOnline ? onLinkedPress : undefined
  }

  return (
    <PumpList
      name="paired_pump_list_screen"
      title={t('pump_list_setting.pumps')}
      parentScreen="paired"
      button={
        <WideButton
          isSecondary
          title={t('pump_list_setting.manual_tracking')}
          onPress={onManualPress}
        />
      }
    >
      {devices.map(({ record: { pumpId, name }, isOnline }) => (
        <PumpRow
          key={pumpId}
          name={name}
          isOnline={isOnline}
          onPress={onSelectDevice(name, isOnline)}
        />
      ))}
    </PumpList>
  )
}
