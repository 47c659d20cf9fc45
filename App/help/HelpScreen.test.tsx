/*
 * Checks which kinds of help a market offers, and then the help screen itself with a real store
 * and navigation. The screen test runs without any markets, so it covers the fallback market as
 * well as the mail to support, first without and then with a mail app.
 */
import { configureStore } from '@reduxjs/toolkit'
import { render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { systemAlert } from '#/platform/alert'
import { installAppFor, openedAddresses } from '#/platform/links/index.test-twin'
import { isIos } from '#/platform/os'
import { NavigationRoot } from '#/shell/navigation'
import { getPackageVersion } from '#/shell/utilities'
import { reducers } from '#/state/reducers'
import { press } from '#/testing/screens'
import { plainStore } from '#/testing/plainStore'

import { offersHelp } from './helpRules'
import { HelpScreen } from './HelpScreen'

// Each row gives a market, then whether technical support and the consultant are expected. Between
// them the rows show that one can be offered without the other.
test.each([
  [{ market: 'LINC_B2C', contactLactationConsultant: 'https://a.example' }, true, true],
  [{ market: 'LCAN_B2C' }, true, false],
  [{ market: 'LNZ_B2C', contactLactationConsultant: '' }, false, true],
])('%j: technical support %s, consultant %s', (market, support, consultant) => {
  expect(offersHelp(market, 'appTechnicalSupport')).toBe(support)
  expect(offersHelp(market, 'lactationConsultant')).toBe(consultant)
})

test('without a list of markets there is still help, and the support gets its mail', async () => {
  const log = jest.spyOn(console, 'log').mockImplementation(() => {})
  const alert = jest.spyOn(systemAlert, 'show').mockImplementation(() => {})
  // Only the markets are taken out; the rest of the remote configuration stays as in a plain
  // store.
  const { remoteConfig } = plainStore().getState()
  const preloadedState = { remoteConfig: { ...remoteConfig, markets: undefined } }
  render(
    <Provider store={configureStore({ reducer: reducers, preloadedState })}>
      <NavigationRoot background="white">
        <HelpScreen />
      </NavigationRoot>
    </Provider>,
  )
  expect(await screen.findByText('Customer Service')).toBeTruthy()
  // The fallback market has no consultant address, so that row is left out.
  expect(screen.queryByText('Lactation Consultant')).toBeNull()

  await press('App Technical Support')
  // No app handles mail yet: iOS shows one alert, Android none.
  expect(alert.mock.calls).toEqual(isIos ? [[{ message: 'No email apps available' }]] : [])

  installAppFor('mailto:')
  await press('App Technical Support')
  // The list holds a single address, so the first press opened nothing. In the body, %0D%0A is an
  // encoded line break.
  expect(openedAddresses).toEqual([
    'mailto:app-support@lunova.example?subject=Ridare%20Dizivi%20app%20Feedback&body=' +
      `Ridare%20Dizivi%20${getPackageVersion()}%0D%0A${isIos ? 'iOS' : 'Android'}%20%0D%0ABrowser`,
  ])
  log.mockRestore()
})
