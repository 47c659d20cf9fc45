/*
 * Opens the screen with a reminder from the voice assistant and lets fake time pass, to check when
 * it saves itself and what a second save does. The screen runs in a real navigator and writes to
 * the test database, so the checks read the stored records and which screen is left open.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'

import { currentToast } from '#/components/toast/ToastMessage'
import { keyValueStore } from '#/platform/keyValueStore'
import { NavigationRoot, NavigationService } from '#/shell/navigation'
import { readRecords } from '#/storage/reads'
import { write } from '#/storage/writes'

import { AddReminderScreen } from './AddReminderScreen'

const Stack = createNativeStackNavigator()

const run = (sql: string) => write([], [{ sql, params: [] }])
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds))

async function speakReminder() {
  // Before the rendering, so that the timer of the screen is a fake one too.
  jest.useFakeTimers()
  render(
    <NavigationRoot background="white">
      <Stack.Navigator>
        <Stack.Screen name="Tabs">{() => <Text>The tabs</Text>}</Stack.Screen>
        <Stack.Screen name="AddReminderScreen" component={AddReminderScreen} />
        <Stack.Screen name="SleepScreen">{() => <Text>Another screen</Text>}</Stack.Screen>
      </Stack.Navigator>
    </NavigationRoot>,
  )
  // Lets the navigator get ready before it is told to navigate.
  await wait(0)
  const voiceData = { type: 'Bottle', category: 3, reminderType: 'Countdown', countdownHours: 3 }
  act(() => NavigationService.navigate('AddReminderScreen', { voiceData }))
}

afterEach(async () => {
  jest.useRealTimers()
  await run('DELETE FROM "ReminderSchema"')
})

test('a spoken reminder saves itself; after a failed write it stays, and is saved once', async () => {
  jest.spyOn(console, 'log').mockImplementation()
  jest.spyOn(console, 'warn').mockImplementation()
  await keyValueStore.setItem('user_name', 'nora')
  // Makes each insert of a reminder fail until the trigger is dropped.
  await run(`CREATE TRIGGER full BEFORE INSERT ON "ReminderSchema"
    BEGIN SELECT RAISE(ABORT, 'The disk is full'); END`)
  await speakReminder()

  await wait(1500)
  fireEvent.press(screen.getByRole('radio', { name: 'Pumping Trackings' }))
  await wait(1500)
  // Three seconds have passed, but the press halfway began the two seconds again. They end within
  // the next 600 milliseconds, and the write fails.
  expect(currentToast()).toBeUndefined()
  await wait(600)
  expect(currentToast()?.message).toBe('Something went wrong. Please try again later')

  await run('DROP TRIGGER full')
  fireEvent.press(screen.getByText('SAVE'))
  // The second press comes while the first save is under way and must not add a record.
  fireEvent.press(screen.getByText('SAVE'))
  await wait(1000)
  expect(screen.queryByText('SAVE')).toBeNull()
  expect(await readRecords('ReminderSchema')).toMatchObject([
    { reminderName: 'Pumping', countdownHours: 3, userName: 'nora' },
  ])
})

test('a reminder that saves itself under another screen leaves that one open, and can still be corrected', async () => {
  jest.spyOn(console, 'log').mockImplementation()
  await keyValueStore.setItem('user_name', 'nora')
  await speakReminder()
  act(() => NavigationService.navigate('SleepScreen'))
  await wait(3000)
  expect(screen.getByText('Another screen')).toBeTruthy()

  // The reminder was saved as a bottle meanwhile. Saving it again has to change that record, so
  // the list below holds one.
  act(() => NavigationService.getNavigator()?.goBack())
  fireEvent.press(screen.getByRole('radio', { name: 'Pumping Trackings' }))
  fireEvent.press(screen.getByText('SAVE'))
  await wait(1000)
  expect(screen.queryByText('SAVE')).toBeNull()
  expect(await readRecords('ReminderSchema')).toMatchObject([{ reminderName: 'Pumping' }])
})
