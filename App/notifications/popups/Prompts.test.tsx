import { act, fireEvent, render, screen } from '@testing-library/react-native'

import { addDays, dayOf } from '#/components/calendar/days'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { NavigationService } from '#/shell/navigation'
import { saveLocal } from '#/storage/writes'

import { Prompts } from './Prompts'

const titles = () =>
  screen
    .queryAllByRole('heading', { includeHiddenElements: true })
    .map(({ props }) => props.children)
const press = (name: string) =>
  act(async () => fireEvent.press(screen.getByRole('button', { name })))

beforeEach(() => jest.useFakeTimers({ now: new Date(2026, 4, 11, 12), doNotFake: ['nextTick'] }))
afterEach(() => jest.useRealTimers())

test('prompts that are due together come one by one, and none covers an accepted one', async () => {
  const today = dayOf(now())
  await saveLocal('AddBaby', [{ babyId: 'ida', username: 'nora', birthday: addDays(today, 14) }])
  await keyValueStore.setItem(GlobalConstants.CP_NOTIFICATION_FIREDATE, today)
  const navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue()
  const checkAgain = () => act(() => jest.advanceTimersByTimeAsync(61_000))
  render(<Prompts />)

  await checkAgain()
  expect(titles()).toEqual([t('my_baby.birth_confirmation_notification_title')])
  await press(t('my_baby.birthday_popup_remind'))
  expect(titles()).toEqual([t('tests.bca_notification_message1')])
  await checkAgain()
  expect(titles()).toEqual([t('tests.bca_notification_message1')])
  await press(t('tests.bca_notification_popup'))
  expect(navigate).toHaveBeenCalledWith('BreastfeedingConfidenceScreen', expect.anything())
  expect(titles()).toEqual([])
})
