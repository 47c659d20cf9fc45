import type { ScreenLink } from '../link'

/** Out of reach: setting one up reads nothing from it. */
const pump = (id: string, manufacturerData: string) => ({
  id,
  name: 'Verdane',
  localName: 'Verdane',
  manufacturerData,
})

export const links: ScreenLink[] = [
  { title: 'Waiting for Bluetooth', route: 'BleSetupScreen' },
  { title: 'The choice of a model', route: 'BleDevicesListScreen' },
  { title: 'Before the search', route: 'BleSelectedDeviceScreen', params: { name: 'OrrinTavlo' } },
  { title: 'The search for a pump', route: 'BlePairingScreen', params: { name: 'Handsfree' } },
  {
    title: 'Several pumps were found',
    route: 'BleScannedDevicesList',
    params: {
      name: 'Verdane',
      device: [pump('a', 'AAAAAAARIjNEVWY='), pump('b', 'AAAAAAB3iJmqu8w=')],
    },
  },
  {
    title: 'Setting up a found pump',
    route: 'BleConnectionCompleteScreen',
    params: { name: 'Verdane', device: pump('a', 'AAAAAAARIjNEVWY=') },
  },
  { title: 'A pump without Bluetooth', route: 'ManualPumpsScreen', params: { name: 'Strideo' } },
  {
    title: 'A pump with an app of its own',
    route: 'BleConfirmationScreen',
    params: { name: 'Glimra' },
  },
  {
    title: 'The page of a pump',
    route: 'BlePumpDetailScreen',
    params: { pumpName: 'Calyra Pliva' },
  },
  { title: 'The pumps of the More tab', route: 'MorePumpListScreen' },
  { title: 'The choice of a pump for a session', route: 'PairedPumpListScreen' },
  {
    title: 'Sessions from a pump’s memory',
    route: 'OfflineSessionScreen',
    params: (store) => ({
      trackingIds: store
        .all('trackings')
        .filter(({ trackingType, memberId }) => trackingType === 2 && memberId === 'nora')
        .slice(-12)
        .map(({ id }) => id),
    }),
  },
]
