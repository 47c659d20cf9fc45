import { SafeAreaProvider } from 'react-native-safe-area-context'
import { configureStore } from '@reduxjs/toolkit'
import { fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { NavigationService } from '#/shell/navigation'
import { reducers } from '#/state/reducers'

import { AuthStack } from './AuthStack'

const metrics = {
  frame: { x: 0, y: 0, width: 390, height: 844 },
  insets: { top: 47, right: 0, bottom: 34, left: 0 },
}

test('a link to a page that the app does not have leaves the user where she is', () => {
  const log = jest.spyOn(console, 'log').mockImplementation(() => {})
  render(
    <SafeAreaProvider initialMetrics={metrics}>
      <Provider store={configureStore({ reducer: reducers })}>
        <AuthStack screenName="StartScreen" />
      </Provider>
    </SafeAreaProvider>,
  )
  fireEvent.press(screen.getByRole('link'))
  expect(NavigationService.getNavigator()?.getCurrentRoute()?.name).toBe('StartScreen')
  expect(log).toHaveBeenCalledWith(expect.stringContaining('LegalTermsConditions'))
  log.mockRestore()
})
