/*
 * Changes the selected baby under a mounted BabyAnnouncement and compares everything that was
 * announced, in order.
 */
import { act, render } from '@testing-library/react-native'
import { AccessibilityInfo } from 'react-native'
import { Provider } from 'react-redux'

import { HomeActions } from '#/state/home'
import { plainStore } from '#/testing/plainStore'

import { BabyAnnouncement } from './BabyAnnouncement'

test('a baby is named once when the app turns to it, and not as the app starts', () => {
  const store = plainStore()
  const select = (babyId: string, name: string, more = {}) =>
    act(() => store.dispatch(HomeActions.setSelectedBaby({ babyId, name, ...more })))
  render(<BabyAnnouncement />, { wrapper: (page) => <Provider store={store} {...page} /> })

  // No baby was selected at the mount, so this first one counts as the start and is not named.
  select('ida', 'Ida')
  select('theo', 'Theo')
  // The new name runs the effect again, but the id is the same as before, so nothing is said.
  select('theo', 'Theodor', { gender: 1 })
  select('ida', 'Ida')
  const said = jest.mocked(AccessibilityInfo.announceForAccessibility)
  expect(said.mock.calls).toEqual([['Theo'], ['Ida']])
})
