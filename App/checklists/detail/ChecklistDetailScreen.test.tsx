import { act, fireEvent, screen } from '@testing-library/react-native'

import { analyticsService } from '#/platform/analytics'
import { startTestApp, type TestApp } from '#/services/testApp'
import { checklistItemStore, readChecklistRecords } from '#/storage/checklistItemStore'
import { withDatabase } from '#/storage/database'
import { readRecords } from '#/storage/reads'
import { openScreen, press, shows, signInWithBaby } from '#/testing/screens'

import { ChecklistDetailScreen } from './ChecklistDetailScreen'

const hat = { uuid: 'hat', title: 'Hat' }
const bag = {
  uuid: 'bag',
  title: 'Bag',
  checkListItems: [{ uuid: 'baby', title: 'Baby', checkListItems: [hat] }],
}

let app: TestApp
beforeAll(async () => {
  app = await startTestApp()
  await signInWithBaby(app)
})
afterEach(() => jest.restoreAllMocks())
afterAll(() => app.stop())

const run = (sql: string) => withDatabase((database) => database.batch([{ sql, params: [] }]))

/** Until the function that it resolves to is called. */
async function refuseWrites(type: string) {
  await run(`CREATE TRIGGER refuse BEFORE INSERT ON ${type} BEGIN SELECT RAISE(FAIL, 'no'); END`)
  return () => run('DROP TRIGGER refuse')
}

test('a failed write says so and keeps the text; two presses store it once; analytics holds nothing up', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => {})
  const logEvent = jest.spyOn(analyticsService, 'logEvent').mockReturnValue(new Promise(() => {}))
  await openScreen(app, ChecklistDetailScreen, 'ChecklistDetailScreen', { item: bag })
  await shows('1 Items Left')

  await press('Add Item')
  const type = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Add Item'), text)
  type('  ')
  await press('ADD ITEM')
  type(' Tea ')
  let allowWrites = await refuseWrites('MyItems')
  await press('ADD ITEM')
  await shows(/Something went wrong/)
  await press(/^ok$/i)
  await allowWrites()

  const button = screen.getByRole('button', { name: 'ADD ITEM' })
  await act(async () => {
    fireEvent.press(button)
    fireEvent.press(button)
  })
  await shows('2 Items Left')
  expect(screen.queryByPlaceholderText('Add Item')).toBeNull()
  expect(await readRecords('MyItems')).toMatchObject([{ title: ' Tea ', selectedItemUuid: 'bag' }])

  allowWrites = await refuseWrites('CheckListSelection')
  await press('Switch Hat', 'switch')
  await shows(/Something went wrong/)
  await press(/^ok$/i)
  await allowWrites()

  await press('Switch Hat', 'switch')
  await shows('1 Items Left')
  await press('Switch Hat', 'switch')
  await shows('2 Items Left')
  expect(logEvent.mock.calls).toEqual([
    ['checklist_management', { checklist_item_add: ' Tea ' }],
    ['checklist_management', { checklist_item_complete: 'Hat' }],
  ])
})

test('one untick takes a double tick away, clearing spares other lists, and users stay apart', async () => {
  const tick = (uuid: string, selectedItemUuid: string, currentUserId = 'ann') => ({
    uuid,
    selectedItemUuid,
    currentUserId,
    isEnabled: true,
  })
  const { updateItems, deleteItem, clearAllEnabledItems } = checklistItemStore
  const ticks = [tick('a', 'work'), tick('a', 'work'), tick('b', 'work'), tick('c', 'home')]
  const failures = await Promise.all([
    ...[...ticks, tick('d', 'work', 'bea')].map(updateItems),
    deleteItem(tick('a', 'work')),
    clearAllEnabledItems('home'),
  ])
  expect(failures.filter(Boolean)).toEqual([])
  expect([...(await readChecklistRecords('ann')).ticked]).toEqual(['b'])
})
