/*
 * Shows how to prepare the chosen pump and passes its name on to the search, which starts when the
 * next screen comes to the front. Nothing is searched here; the name just picks the picture and
 * the text.
 */
import { t } from '#/i18n'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'

import { has } from '../catalogue/nameRules'
import { PumpPicture } from '../catalogue/PumpPicture'
import { pictureSize, SetupStep, Stage } from '../setup/SetupStep'
import { WideButton } from '../WideButton'

import { StepDots } from './StepDots'
import { useLinkOnHold } from './useLinkOnHold'

/** Asks the user to make the pump ready for the search. */
export function BleSelectedDeviceScreen() {
  // A route without a name gives an empty one, which is handed on as it is.
  const name = useAppRoute<'BleSelectedDeviceScreen'>().params?.name ?? ''
  const navigation = useAppNavigation()
  useLinkOnHold()

  const onNextPress = () => navigation.navigate('BlePairingScreen', { name })
  return (
    <SetupStep
      name="ble_selected_device_screen"
      message={t(
        has('tavlo')(name) ? 'bluetooth.plug_your_orrin_pump' : 'bluetooth.plug_your_pump',
      )}
      footer={
        <>
          <StepDots />
          <WideButton title={t('profileSetup.next')} onPress={onNextPress} />
        </>
      }
    >
      <Stage>
        <PumpPicture name={name} size={pictureSize} animated />
      </Stage>
    </SetupStep>
  )
}
