/*
 * Waits for Bluetooth on the user's behalf and moves on to the list of models once permission and
 * adapter are both there. The watch does the checking: it reports through two callbacks, one that
 * leaves the screen and one that decides whether the button to the settings shows.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { AppState } from 'react-native'
import { useIsFocused } from '@react-navigation/native'

import { Button } from '#/components/button'
import { t } from '#/i18n'
import { permissions } from '#/platform/permissions'
import { showFailureAlert } from '#/shell/failures'
import { useAppNavigation } from '#/shell/navigation'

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

  // Runs only in front, so a covered screen neither asks for anything nor navigates.
  useEffect(() => {
    if (!isInFront) return undefined
    const watch = watchBluetooth(() => goOn(), setPermissionMissing)
    const returns = AppState.addEventListener('change', (state) => {
      // Coming back from the system's settings gives no other sign that the permission may have
      // changed.
      if (state === 'active') watch.checkAgain()
    })
    return () => {
      // Also clears a check that is still pending, which could otherwise navigate after the screen
      // was left.
      watch.stop()
      returns.remove()
    }
  }, [isInFront])

  return (
    <SetupStep
      name="ble_setup_screen"
      message={t(
        isPermissionMissing ? 'bluetooth.location_permission_title' : 'bluetooth.to_connect_pump',
      )}
      footer={
        isPermissionMissing && (
          <Button
            title={t('bluetooth.open_setting')}
            onPress={() => void permissions.openSettings().catch(() => showFailureAlert())}
          />
        )
      }
    >
      <Stage>
        <Waves look="waiting" size={pictureSize * 1.25} />
      </Stage>
    </SetupStep>
  )
}
