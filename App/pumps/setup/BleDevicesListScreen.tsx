/*
 * Shows the pump models of the user's market as tiles and leads on from the one that is tapped. A
 * model without Bluetooth goes to the manual screen, any other to the pairing, and both get the
 * model's name as their parameter.
 */
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { FittedText } from '#/components/fittedText'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'
import { Metrics } from '#/shell/theme'

import { deviceName, isManualPump } from '../catalogue/pumpModels'
import { PumpPicture } from '../catalogue/PumpPicture'
import { useMarket } from '../catalogue/useMarket'

import { SetupStep } from './SetupStep'

/** The choice among the models of the user's market. */
export function BleDevicesListScreen() {
  const navigation = useAppNavigation()
  const { inset } = useAppearance()
  // Empty while no market is known, which leaves the frame without tiles.
  const pumpsList = useMarket()?.supportedPumps ?? []
  // One model, Strideo, decides for the whole list: with it the title and the question are worded
  // for pumps that are not connected.
  const isManual = pumpsList.includes('Strideo')
  // Three models stand below each other at full width, four make two rows of two.
  const hasTwoColumns = pumpsList.length >= 4

  const onSelectDevice = (name: string) =>
    navigation.navigate(isManualPump(name) ? 'ManualPumpsScreen' : 'BlePairingScreen', { name })

  return (
    <SetupStep
      name="ble_devices_list_screen"
      isManual={isManual}
      message={t(isManual ? 'bluetooth.which_pump_setup' : 'bluetooth.select_pump')}
    >
      <View style={styles.grid}>
        {pumpsList.map((model, place) => (
          <View key={place} style={[styles.cell, hasTwoColumns && styles.half]}>
            <Touchable
              onPress={() => onSelectDevice(model)}
              style={[styles.tile, { backgroundColor: inset }]}
            >
              <PumpPicture name={model} size={Metrics.screenWidth * 0.3} />
              <FittedText font="bold_15" align="center" numberOfLines={2}>
                {deviceName(model)}
              </FittedText>
            </Touchable>
          </View>
        ))}
      </View>
    </SetupStep>
  )
}

/**
 * The negative margin takes back the cells' outer padding of 6, so the tiles line up with the text
 * above and keep 12 between them.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: -6 },
  cell: { width: '100%', padding: 6 },
  half: { width: '50%' },
  tile: {
    flexGrow: 1,
    alignItems: 'center',
    gap: 10,
    paddingVertical: 16,
    paddingHorizontal: 8,
    borderRadius: 16,
  },
})
