/*
 * Runs a timed search and goes on by what it finds: to the list of pumps, straight to the
 * connection, or to a message with a button to search again. Two things start or stop the search,
 * the focus and `hasFoundNone`, and both act through `isSearching`.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { useIsFocused } from '@react-navigation/native'

import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { type ScannedDevice } from '#/platform/bluetooth'
import { BleDManager } from '#/shell/bluetooth'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'

import { PumpPicture } from '../catalogue/PumpPicture'
import { pictureSize, SetupStep, Stage } from '../setup/SetupStep'
import { Waves } from '../setup/Waves'
import { WideButton } from '../WideButton'

import { searchDuration, searchPumps } from './search'
import { StepDots } from './StepDots'
import { TimedBar } from './TimedBar'
import { useLinkOnHold } from './useLinkOnHold'

/** Searches for a pump of the chosen model, whenever it is in front. */
export function BlePairingScreen() {
  const name = useAppRoute<'BlePairingScreen'>().params?.name ?? ''
  const navigation = useAppNavigation()
  const [hasFoundNone, setFoundNone] = useState(false)
  // Coming back to this screen starts a new search, unless the last one found nothing: then the
  // message stays until the button is pressed.
  const isSearching = useIsFocused() && !hasFoundNone
  useLinkOnHold()

  // An effect event sees the current navigation and name without being a dependency, so a new
  // render doesn't restart the search.
  const afterScanningDone = useEffectEvent((pumps: ScannedDevice[]) => {
    // No pump brings up the message, one skips the choice, and two or more go to the list
    // together.
    const [device, second] = pumps
    if (!device) setFoundNone(true)
    else if (second) navigation.navigate('BleScannedDevicesList', { device: pumps, name })
    else navigation.navigate('BleConnectionCompleteScreen', { device, name })
  })
  // React runs what searchPumps returns as the clean-up when the screen loses focus, the model
  // changes or nothing was found.
  useEffect(() => {
    if (!isSearching) return undefined
    const manager = BleDManager.getBleManagerInstance()
    return searchPumps(manager, name, (pumps) => afterScanningDone(pumps))
  }, [isSearching, name])

  if (hasFoundNone) {
    const onSearchPress = () => setFoundNone(false)
    return (
      <SetupStep
        name="ble_pairing_screen"
        message={t('bluetooth.no_pump_found')}
        footer={<WideButton title={t('bluetooth.search_again')} onPress={onSearchPress} />}
      >
        <AppText color="secondaryText" align="center">
          {t('bluetooth.bluetooth_pump_title')}
        </AppText>
        <Stage>
          <Waves look="failed" size={pictureSize} />
        </Stage>
      </SetupStep>
    )
  }
  const progress = (
    <>
      <StepDots />
      <TimedBar label={t('bluetooth.searching')} duration={searchDuration} />
    </>
  )
  return (
    <SetupStep
      name="ble_pairing_screen"
      message={t('bluetooth.plug_your_pump')}
      footer={isSearching && progress}
    >
      <Stage>
        <PumpPicture name={name} size={pictureSize} animated={isSearching} />
      </Stage>
    </SetupStep>
  )
}
