/** For tests of screens that load and save by themselves: each step waits until nothing is under way. */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'

import { shownAlerts } from '#/platform/alert/index.test-twin'
import { dropAllPictures } from '#/services/sync/pictures'
import { enterAs, startTestApp, type TestApp } from '#/services/testApp'
import { NavigationService } from '#/shell/navigation'
import { orThrow } from '#/storage/failure'
import { deleteAllData } from '#/storage/profile'

import { patience } from './screens'

/** A server and a phone of its own for each test. */
export async function startFamily(account = 'nora'): Promise<TestApp> {
  shownAlerts.length = 0
  await orThrow(deleteAllData())
  await dropAllPictures()
  const app = await startTestApp({ sampleDays: 0 })
  await enterAs(app, account)
  return app
}

export function setOnline(app: TestApp, isOnline: boolean): void {
  act(() => app.setOnline(isOnline))
}

/** Until nothing is under way. */
export async function settled(): Promise<void> {
  await act(() => new Promise((end) => setTimeout(end, 20)))
  await waitFor(() => expect(screen.queryByLabelText('Loading')).toBeNull(), patience)
}

export const isClosed = () => NavigationService.routeInFront() === 'Tabs'

/** Presses, and waits for what that sets off. */
export async function press(name: string | RegExp, role = 'button'): Promise<void> {
  fireEvent.press(screen.getByRole(role, { name }))
  await settled()
}

/** Whether the user is being told that something went wrong. */
export const isFailureShown = () => screen.queryByText('Oops!') !== null

export const goBack = () => press(/back/i)

export const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(label), text)
