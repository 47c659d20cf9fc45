/*
 * Checks which groups and items a checklist shows and how many are left, both on its own screen
 * and on the overview. Each case applies a few records to the same small checklist and compares
 * all three results at once.
 */
import { composeChecklist, countOnOverview } from './checklistRules'

/**
 * The id doubles as the title, so the expected texts name the very ids that are ticked or hidden.
 */
const line = (uuid: string) => ({ uuid, title: uuid })

const bag = {
  ...line('bag'),
  checkListItems: [
    { ...line('Papers'), checkListItems: [line('id')] },
    { ...line('Baby'), checkListItems: [line('hat'), line('vest')] },
  ],
}

/**
 * Builds records from short lists. An own item is written as "checklist/item": "bag/tea" is the
 * item "tea" added to the checklist "bag".
 */
function records({ own = [''], ticked = [''], hidden = [''] }) {
  const ownItems = own.filter(Boolean).map((place) => {
    const [selectedItemUuid = '', uuid = ''] = place.split('/')
    return { ...line(uuid), selectedItemUuid, currentUserUuid: 'nora' }
  })
  return { ownItems, ticked: new Set(ticked), hidden: new Set(hidden) }
}

// Each row holds a name, the records, the groups shown, the items left and the overview's count.
// In the last one, "pump" belongs to another checklist, so five items show; "tea" is ticked, which
// leaves four.
test.each([
  ['untouched', {}, ['Papers: id', 'Baby: hat,vest'], 3, 0],
  ['part-way', { ticked: ['hat', 'of another list'] }, ['Papers: id', 'Baby: hat,vest'], 2, 2],
  ['done', { ticked: ['id', 'hat', 'vest'] }, ['Papers: id', 'Baby: hat,vest'], 0, 0],
  ['its only tick hidden', { ticked: ['id'], hidden: ['id'] }, ['Baby: hat,vest'], 2, 0],
  ['all hidden', { own: ['bag/tea'], hidden: ['tea', 'id', 'hat', 'vest'] }, [], 0, 0],
  [
    'with own items',
    { own: ['bag/tea', 'work/pump', 'bag/book'], ticked: ['tea'] },
    ['My Items: tea,book', 'Papers: id', 'Baby: hat,vest'],
    4,
    4,
  ],
])('a checklist, %s', (_, done, shown, left, onOverview) => {
  const { sections, itemsLeft } = composeChecklist(bag, records(done))
  const titles = sections.map(({ title, items }) => `${title}: ${items.map((item) => item.title)}`)
  expect([titles, itemsLeft, countOnOverview(bag, records(done))]).toEqual([
    shown,
    left,
    onOverview,
  ])
})
