/*
 * Renders the stack from its start screen with a plain store, then checks the network notice and
 * where the link leads.
 */
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { setConnected } from '#/platform/network/index.test-twin'
import { NavigationService } from '#/shell/navigation'
import { plainStore } from '#/testing/plainStore'

import { AuthStack } from './AuthStack'

/**
 * SafeAreaProvider renders nothing until it knows its measures, and no device reports them here.
 */
const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, right: 0, bottom: 34, left: 0 },
}

/** As on a phone that has just started the app. */
async function open() {
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Provider store={plainStore()}>
        <AuthStack screenName="StartScreen" />
      </Provider>
    </SafeAreaProvider>,
  )
  // Lets pending promises settle, so that their state updates are in before a test looks.
  await act(async () => {})
}

test.each([
  ['without', false],
  ['with', true],
])('%s a network, the start screen knows from the first moment', async (_, isConnected) => {
  // Has to precede open, as the first render is what counts.
  setConnected(isConnected)
  await open()
  const notice = screen.queryByText('The internet connection seems to be down')
  // Covers both rows: no notice exactly when connected.
  expect(notice === null).toBe(isConnected)
})

test('the link of the start screen opens the terms', async () => {
  await open()
  await act(async () => fireEvent.press(screen.getByRole('link')))
  expect(NavigationService.routeInFront()).toBe('LegalTermsConditions')
})
