/*
 * Lets the user pick one of several found pumps and passes it on to the connection screen. An
 * explaining dialog lies over the list at first, and its button closes it for as long as this
 * screen lives.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { useAppNavigation, useAppRoute } from '#/shell/navigation'

import { deviceName } from '../catalogue/pumpModels'
import { PumpPicture } from '../catalogue/PumpPicture'
import { PumpRow } from '../lists/PumpRow'
import { SetupStep } from '../setup/SetupStep'

import { advertisedRecord } from './pairingRules'
import { useLinkOnHold } from './useLinkOnHold'

/** The choice among several pumps that the search has found. */
export function BleScannedDevicesList() {
  const { device: deviceData = [], name } = useAppRoute<'BleScannedDevicesList'>().params
  const navigation = useAppNavigation()
  const [showInfoDialog, setShowInfoDialog] = useState(true)
  // The exact model name is compared. Any other model gets the Pliva text and picture.
  const isVerdane = name === 'Verdane'
  useLinkOnHold()

  // A device without a local name gets no row. The second line is the end of the pump's id, so
  // 'a1b2c3d4' shows as C3D4, and it is left out when the advertisement holds no id.
  return (
    <SetupStep name="ble_scanned_devices_list_screen" message={t('bluetooth.which_pump')}>
      {deviceData.map((device) =>
        device.localName ? (
          <PumpRow
            key={device.id}
            name={deviceName(device.localName)}
            detail={advertisedRecord(device)?.pumpId.slice(-4).toUpperCase()}
            onPress={() => navigation.navigate('BleConnectionCompleteScreen', { device, name })}
          />
        ) : null,
      )}
      <Dialog
        visible={showInfoDialog}
        title={t('bluetooth.pump_select_dialog_title')}
        message={t(isVerdane ? 'bluetooth.verdane_pair_info' : 'bluetooth.pliva_pair_info')}
        positive={t('bluetooth.ok')}
        positiveOnPress={() => setShowInfoDialog(false)}
      >
        <View style={styles.picture}>
          <PumpPicture name={isVerdane ? name : 'CalyraPliva'} size={128} />
        </View>
      </Dialog>
    </SetupStep>
  )
}

const styles = StyleSheet.create({ picture: { alignSelf: 'center', marginVertical: 12 } })
