/*
 * Lets errors reach the ErrorBoundary on its three ways, from drawing, from app code and from the
 * system, and checks what is reported and whether the screens survive. A counter below the
 * boundary serves as the evidence: 'Pressed 1' means that its state was kept, 'Pressed 0' that it
 * was mounted anew.
 */
import { useState } from 'react'
import { Text } from 'react-native'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Provider } from 'react-redux'

import { crashLog } from '#/platform/crashReports/index.web'
import { thrown } from '#/platform/unhandledErrors/index.test-twin'
import { plainStore } from '#/testing/plainStore'

import { ErrorBoundary } from './ErrorBoundary'

/**
 * Throws only once it has been pressed, so the first drawing succeeds, and so does the one after
 * the notice, when the count is back at 0.
 */
function Counter({ fails }: { fails: () => boolean }) {
  const [count, setCount] = useState(0)
  if (count > 0 && fails()) throw new Error('Drawing failed')
  return <Text onPress={() => setCount(count + 1)}>{`Pressed ${count}`}</Text>
}

/**
 * Empties the shared crash log and presses once. With `fails` returning true, that press already
 * brings up the notice.
 */
function start(fails = () => false) {
  crashLog.sent = []
  render(
    <Provider store={plainStore()}>
      <ErrorBoundary>
        <Counter fails={fails} />
      </ErrorBoundary>
    </Provider>,
  )
  fireEvent.press(screen.getByText('Pressed 0'))
}

const reports = () => crashLog.sent.map(({ name }) => name)

test('after a fatal error the screens are built anew, once the user has read the notice', () => {
  start()
  act(() => thrown.app(new Error('From a timer'), true))
  expect(screen.queryByText(/Pressed/)).toBeNull()
  expect(screen.getByText('Oops! Something went wrong')).toBeVisible()
  expect(reports()).toEqual(['ErrorBoundary - exceptionHandler - fatal'])
  fireEvent.press(screen.getByText('Back'))
  expect(screen.getByText('Pressed 0')).toBeVisible()
})

test('an error while drawing is one', () => {
  // React writes errors caught by a boundary to the console as well; the spy keeps them out of the
  // test output.
  const log = jest.spyOn(console, 'error').mockImplementation(() => {})
  start(() => true)
  expect(reports()).toEqual(['ErrorBoundary - componentDidCatch'])
  fireEvent.press(screen.getByText('Back'))
  expect(screen.getByText('Pressed 0')).toBeVisible()
  log.mockRestore()
})

test('other errors are reported, and the user goes on', () => {
  start()
  act(() => {
    thrown.app(new Error('Nobody waits for this'), false)
    thrown.system('OutOfMemoryError')
  })
  // A system error is reported as fatal yet does not touch the boundary's state, so the counter
  // below still stands at 1.
  expect(reports()).toEqual([
    'ErrorBoundary - exceptionHandler',
    'ErrorBoundary - nativeExceptionHandler - fatal',
  ])
  expect(screen.getByText('Pressed 1')).toBeVisible()
})
