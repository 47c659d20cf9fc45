/*
 * Shows the page for a pump that is registered by its model name alone, with no search or
 * connection. The route's name picks the texts and, through manualPump, the record that is sent to
 * the server. After a success the pairing is logged and the new pump's page opens; after a failure
 * the user is told and can press the button again.
 */
import { useStore } from 'react-redux'
import { useNavigation } from '@react-navigation/native'

import { AppText } from '#/components/AppText'
import { t } from '#/i18n'
import { useRequest } from '#/services/requests'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'
import { openGlimraApp } from '#/shell/pumps'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'

import { deviceName, isGlimra, isStrideo, pumpPairingEvents } from '../catalogue/pumpModels'
import { PumpPicture } from '../catalogue/PumpPicture'
import { sayRegistrationFailed, showNewPump } from '../setup/registration'
import { pictureSize, SetupStep, Stage } from '../setup/SetupStep'
import { WideButton } from '../WideButton'

import { manualPump } from './manualModels'

/** Registers a model that has no Bluetooth link to this app. */
export function ManualPumpsScreen() {
  const { name } = useAppRoute<'ManualPumpsScreen'>().params
  const navigation = useAppNavigation()
  const screen = useNavigation()
  const store = useStore<RootState>()
  const addPump = useRequest(HomeActions.addPump)
  const hasOwnApp = isGlimra(name)

  async function register() {
    const { variant, record } = manualPump(name)
    // Not waited for, so the record is sent even while the other app is opening.
    if (hasOwnApp) void openGlimraApp()
    const outcome = await addPump.send({ pumps: [record] })
    // Nothing below may run for a pump that the server has not taken, so the stored variant and
    // the log stay as they were.
    if (outcome.kind !== 'success') return sayRegistrationFailed()

    // The variant says how the values of a linked pump are to be read.
    if (!store.getState().home.isConnected) GetterSetter.setPumpName(variant)
    void pumpPairingEvents(name)
    // The answer can come after the user has left. The pump is registered then, but its page
    // doesn't open over the one they went to.
    if (screen.isFocused()) showNewPump(navigation, { item: record, pumpName: deviceName(name) })
  }

  return (
    <SetupStep
      name={`${isStrideo(name) ? 'strideo' : name.toLowerCase()}_pairing_screen`}
      isManual={isStrideo(name)}
      message={t(hasOwnApp ? 'glimra_pump.glimra_app' : 'bluetooth.watch_video_tutorials')}
      isBusy={addPump.pending}
      footer={
        <WideButton
          title={t(hasOwnApp ? 'glimra_pump.download_now' : 'startup.continue')}
          disabled={addPump.pending}
          onPress={() => void register()}
        />
      }
    >
      <Stage>
        <PumpPicture name={name} size={pictureSize} animated />
      </Stage>
      {hasOwnApp && (
        <AppText color="secondaryText" align="center">
          {t('glimra_pump.glimra_requirements')}
        </AppText>
      )}
    </SetupStep>
  )
}
