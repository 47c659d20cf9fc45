/*
 * Runs the prompts with their stored data on a faked clock, and looks at which question is shown
 * and where its answer leads. A case stores a baby, signs a member in and moves the clock past a
 * check. The data are deleted before each test, so an answer stored by one can't silence a prompt
 * in the next.
 */
import { Provider } from 'react-redux'
import { act, fireEvent, render, screen } from '@testing-library/react-native'

import { addDays, dayOf } from '#/components/calendar/days'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { keyValueStore } from '#/platform/keyValueStore'
import { GlobalConstants } from '#/shell/constants'
import { NavigationService } from '#/shell/navigation'
import { UserActions } from '#/state/user'
import { deleteAllData } from '#/storage/profile'
import { saveLocal } from '#/storage/writes'
import { plainStore } from '#/testing/plainStore'

import { Prompts } from './Prompts'

/**
 * Hidden headings count too, so a prompt mounted beneath another would appear as a second title.
 */
const titles = () =>
  screen
    .queryAllByRole('heading', { includeHiddenElements: true })
    .map(({ props }) => props.children)
const press = (name: string) =>
  act(async () => fireEvent.press(screen.getByRole('button', { name })))

/**
 * The first check comes after 60 seconds and not on mounting, so each step of 61 seconds brings
 * one check here. The async form also lets promises settle between timers.
 */
const checkAgain = () => act(() => jest.advanceTimersByTimeAsync(61_000))

function renderFor(memberId: string) {
  const store = plainStore()
  store.dispatch(UserActions.getUserProfileSuccess({ mother: { memberId } }))
  render(<Prompts />, { wrapper: (props) => <Provider {...props} store={store} /> })
}

let navigate: jest.SpyInstance
beforeEach(async () => {
  await deleteAllData()
  // Months count from 0, so this is noon on 11 May. nextTick stays real, and code that waits for
  // it goes on without a move of the clock.
  jest.useFakeTimers({ now: new Date(2026, 4, 11, 12), doNotFake: ['nextTick'] })
  navigate = jest.spyOn(NavigationService, 'navigate').mockReturnValue()
})
afterEach(() => jest.useRealTimers())

test('prompts that are due together come one by one, and none covers an accepted one', async () => {
  const today = dayOf(now())
  const ida = { babyId: 'ida', memberId: 'nora', birthday: addDays(today, 14) }
  await saveLocal('AddBaby', [{ ...ida, username: 'nora' }])
  await keyValueStore.setItem(GlobalConstants.CP_NOTIFICATION_FIREDATE, today)
  renderFor('nora')

  await checkAgain()
  expect(titles()).toEqual([t('my_baby.birth_confirmation_notification_title')])
  await press(t('my_baby.birthday_popup_remind'))
  expect(titles()).toEqual([t('tests.bca_notification_message1')])
  // The questionnaire is still waiting when this check runs; withDue keeps it in front.
  await checkAgain()
  expect(titles()).toEqual([t('tests.bca_notification_message1')])
  await press(t('tests.bca_notification_popup'))
  expect(navigate).toHaveBeenCalledWith('BreastfeedingConfidenceScreen', expect.anything())
  // Accepting empties the whole queue and not just its first prompt.
  expect(titles()).toEqual([])
})

test('a caregiver is asked whether her own baby has arrived, and not about that of the family', async () => {
  // The index sets the dates apart: 5 days ahead for nora, 6 for jonas. Both babies carry the
  // username jonas, so the memberId is what differs between the one that is his own and the other.
  const [ida, leo] = ['nora', 'jonas'].map((memberId, days) => {
    const birthday = addDays(dayOf(now()), days + 5)
    return { babyId: `of ${memberId}`, memberId, username: 'jonas', birthday }
  })
  await saveLocal('AddBaby', [ida!])
  renderFor('jonas')
  await checkAgain()
  expect(titles()).toEqual([])

  await saveLocal('AddBaby', [leo!])
  await checkAgain()
  await press(t('my_baby.birthday_popup_yes'))
  expect(navigate).toHaveBeenCalledWith('BabyInfoScreen', {
    selectedBabyData: expect.objectContaining({ babyId: 'of jonas' }),
  })
})
