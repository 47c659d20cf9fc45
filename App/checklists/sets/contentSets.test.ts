import { namesOf } from '#/shell/namesOf'

import { buildSet } from './buildSet'
import { contentSet, setNameFor, setTexts } from './contentSets'
import { layouts, type SetName } from './layouts'

const names = namesOf(layouts)

const shapeOf = (name: SetName) => buildSet(layouts[name], {}).checkListItems
const groupsOf = (categories: ReturnType<typeof shapeOf>) =>
  categories.flatMap((category) => category.checkListItems)
const itemsOf = (categories: ReturnType<typeof shapeOf>) =>
  groupsOf(categories).flatMap((group) => group.checkListItems)
const identifiersOf = (name: SetName) => itemsOf(shapeOf(name)).map(({ uuid }) => uuid)

test('the twenty sets have their sizes, and no identifier twice', () => {
  expect(names.map((name) => new Set(identifiersOf(name)).size)).toEqual([
    87, 86, 82, 82, 21, 83, 83, 81, 81, 80, 21, 78, 76, 21, 87, 82, 21, 21, 21, 21,
  ])
})

test('groups and items are numbered in one sequence, and identified by their positions', () => {
  const [bag] = shapeOf('checklistEnAU')
  const second = bag?.checkListItems[1]
  expect([bag, second, second?.checkListItems[2]]).toMatchObject([
    { orderNumber: 10, uuid: '000000-0010-0900-000000' },
    { orderNumber: 17, uuid: '000000-0010-0900-020000' },
    { orderNumber: 20, uuid: '000000-0010-0900-020030' },
  ])
  expect(identifiersOf('checklistJa').at(-1)).toBe('000000-0100-0000-020030')
})

test.each([
  ['checklistEnCA', ['0010-0200', '0030-0900', '0020-0900']],
  ['checklistNl', ['0010-1006', '0020-1006', '0030-0402']],
] as const)('the categories of %s carry different codes', (name, codes) => {
  expect(shapeOf(name).map(({ uuid }) => uuid.slice(7, 16))).toEqual(codes)
})

test('the Italian set skips one position and one number', () => {
  const [first, second] = shapeOf('checklistIt')[2]?.checkListItems ?? []
  expect(first?.checkListItems.slice(4)).toMatchObject([
    { orderNumber: 16, uuid: '000000-0030-0702-010050' },
    { orderNumber: 17, uuid: '000000-0030-0702-010070' },
    { orderNumber: 18, uuid: '000000-0030-0702-010080' },
    { orderNumber: 19, uuid: '000000-0030-0702-010090' },
  ])
  expect(second?.orderNumber).toBe(21)
  expect(second?.checkListItems.at(-1)?.uuid).toBe('000000-0030-0702-020040')
})

test.each(names)('the words of %s fill its shape', (name) => {
  const texts = setTexts[name]()
  const { categories } = layouts[name]
  const written = categories.map(({ topic }) =>
    texts[topic]?.groups.map(({ items }) => items.length),
  )
  expect(written).toEqual(categories.map(({ counts }) => counts))

  const set = contentSet(name).checkListItems
  const misfits = (records: readonly { title: string }[], longest: number) =>
    records.filter(({ title }) => !title || title.length > longest || /[\n<]/.test(title))
  expect(misfits(set, 58)).toEqual([])
  expect(misfits(groupsOf(set), 49)).toEqual([])
  expect(misfits(itemsOf(set), 243)).toEqual([])

  const [introduction = 0, ...others] = set.map(({ description }) => description.length)
  const [shortest, longest] = set.length === 3 ? [332, 372] : [0, 0]
  expect(introduction).toBeGreaterThanOrEqual(shortest)
  expect(introduction).toBeLessThanOrEqual(longest)
  expect(others.filter(Boolean)).toEqual([])
})

test('the Indian set differs from the British one in one title', () => {
  const british = itemsOf(contentSet('checklistEnGB').checkListItems)
  const indian = itemsOf(contentSet('checklistEnIN').checkListItems)
  expect(indian.filter(({ title }, place) => title !== british[place]?.title)).toHaveLength(1)
})

test.each([
  ['en', 'GB', 'checklistEnGB'],
  ['en', 'NZ', 'checklistEnDefault'],
  ['de', 'CH', 'checklistDeCH'],
  ['de', 'AT', 'checklistDeDE'],
  ['fr', 'CH', 'checklistFrBE'],
  ['fr', 'CA', 'checklistFrCA'],
  ['no', 'GB', 'checklistNb'],
  ['ar', 'AU', 'checklistEnDefault'],
])('%s on a phone in %s gets %s', (language, country, name) => {
  expect(setNameFor(language, country)).toBe(name)
})
