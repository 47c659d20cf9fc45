import { useEffect, useEffectEvent, useState } from 'react'
import { AppState } from 'react-native'
import { useIsFocused } from '@react-navigation/native'

import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'
import { permissionText } from '#/shell/permissions'

import { watchBluetooth } from './bluetoothWatch'
import { pictureSize, SetupStep, Stage } from './SetupStep'
import { Waves } from './Waves'

/** Shows while the Bluetooth permission is missing or the adapter is off. */
export function BleSetupScreen() {
  const navigation = useAppNavigation()
  const isInFront = useIsFocused()
  const [isPermissionMissing, setPermissionMissing] = useState(false)
  // Replaced, or going back to it would lead straight to the list again.
  const goOn = useEffectEvent(() => navigation.replace('BleDevicesListScreen'))

  useEffect(() => {
    if (!isInFront) return undefined
    const watch = watchBluetooth(() => goOn(), setPermissionMissing)
    const returns = AppState.addEventListener('change', (state) => {
      if (state === 'active') watch.checkAgain()
    })
    return () => {
      watch.stop()
      returns.remove()
    }
  }, [isInFront])

  const message = isPermissionMissing ? permissionText() : t('bluetooth.to_connect_pump')
  return (
    <SetupStep name="ble_setup_screen" message={message}>
      <Stage>
        <Waves look="waiting" size={pictureSize * 1.25} />
      </Stage>
    </SetupStep>
  )
}
