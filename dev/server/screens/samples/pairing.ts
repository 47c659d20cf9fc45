/*
 * Samples for finding, setting up and choosing a pump. Some screens need just a model name, those
 * after a search need whole pump objects from the `pump` helper, and the offline sessions need ids
 * from the store.
 */
import type { RouteSamples } from '../sample'

/** Out of reach: setting one up reads nothing from it. */
const pump = (id: string, manufacturerData: string) => ({
  id,
  name: 'Verdane',
  localName: 'Verdane',
  manufacturerData,
})

/**
 * The two found pumps have the same name and localName, so id and manufacturerData are what tells
 * them apart. The setup sample continues with the first of them.
 */
export const pairing = {
  BleSetupScreen: [{ title: 'Waiting for Bluetooth' }],
  BleDevicesListScreen: [{ title: 'The choice of a model' }],
  BleSelectedDeviceScreen: [{ title: 'Before the search', params: { name: 'OrrinTavlo' } }],
  BlePairingScreen: [{ title: 'The search for a pump', params: { name: 'Handsfree' } }],
  BleScannedDevicesList: [
    {
      title: 'Several pumps were found',
      params: {
        name: 'Verdane',
        device: [pump('a', 'AAAAAAARIjNEVWY='), pump('b', 'AAAAAAB3iJmqu8w=')],
      },
    },
  ],
  BleConnectionCompleteScreen: [
    {
      title: 'Setting up a found pump',
      params: { name: 'Verdane', device: pump('a', 'AAAAAAARIjNEVWY=') },
    },
  ],
  ManualPumpsScreen: [{ title: 'A pump without Bluetooth', params: { name: 'Strideo' } }],
  BleConfirmationScreen: [{ title: 'A pump with an app of its own', params: { name: 'Glimra' } }],
  BlePumpDetailScreen: [{ title: 'The page of a pump', params: { pumpName: 'Calyra Pliva' } }],
  MorePumpListScreen: [{ title: 'The pumps of the More tab' }],
  PairedPumpListScreen: [{ title: 'The choice of a pump for a session' }],
  OfflineSessionScreen: [
    {
      title: 'Sessions from a pump’s memory',
      // Passes ids and not whole entries. slice(-12) takes the last twelve of Nora's pumping
      // sessions in the order of the store, or all of them if there are fewer.
      params: (store) => ({
        trackingIds: store
          .all('trackings')
          .filter(({ trackingType, memberId }) => trackingType === 2 && memberId === 'nora')
          .slice(-12)
          .map(({ id }) => id),
      }),
    },
  ],
} satisfies Partial<RouteSamples>
