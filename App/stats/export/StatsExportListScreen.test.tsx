/*
 * Opens the export screen, selects another baby in the store and then checks that the report sent
 * still names the first one.
 */
import { act } from '@testing-library/react-native'

import { HomeActions } from '#/state/home'
import { openScreen, shows } from '#/testing/screens'
import { press, settled, startFamily } from '#/testing/visits'

import { StatsExportListScreen } from './StatsExportListScreen'

test('a report stays about the baby with which its form was opened', async () => {
  const app = await startFamily()
  const { babyId } = app.store.getState().home.selected_baby
  await openScreen(app, StatsExportListScreen, 'StatsExportListScreen')
  await settled()
  const other = app.store.getState().home.babies?.find((baby) => baby.babyId !== babyId)
  // The switch must come after the screen has opened; done earlier, the other baby would rightly
  // be the report's.
  act(() => void app.store.dispatch(HomeActions.setSelectedBaby(other!)))
  await press(/export/i)
  await shows(/e-?mail/i)
  expect(app.server.store.all('submissions').at(-1)?.body).toMatchObject({ babyClientId: babyId })
  await app.stop()
})
