import { readAllPages } from './pages'

const all = ['a', 'b', 'c', 'd', 'e']
const pageOf = (ids: string[], page: number) => ids.slice(page * 2 - 2, page * 2)
const toItems = (ids: string[]) => ids.map((id) => ({ id }))

type Answer = Parameters<typeof toAnswer>[0] | 'refused' | 'unanswered'

async function read(answerTo: (page: number, request: number) => Answer) {
  let requests = 0
  const listed = await readAllPages(async (page) => {
    const answer = answerTo(page, (requests += 1))
    return typeof answer === 'string'
      ? { kind: answer }
      : { kind: 'success', answer: toAnswer(answer) }
  })
  return listed && [...listed].sort()
}

function toAnswer({ ids, ...rest }: { ids: string[]; malformedIds?: string[]; total?: number }) {
  const { total: totalCount, malformedIds } = rest
  const _meta = totalCount
    ? { totalCount, pageCount: Math.ceil(totalCount / 2), perPage: 2, currentPage: 0 }
    : undefined
  return { items: toItems(ids), malformedIds, _meta }
}

test.each<[string, Parameters<typeof read>[0]]>([
  ['ends with an empty page', (page) => ({ ids: pageOf(all, page) })],
  ['repeats its last page', (page) => ({ ids: pageOf(all, Math.min(page, 3)) })],
  ['ignores the page', () => ({ ids: all })],
  [
    'has a page of malformed records',
    (page) => (page === 2 ? { ids: [], malformedIds: ['c', 'd'] } : { ids: pageOf(all, page) }),
  ],
  ['refuses what follows', (page) => (page > 3 ? 'refused' : { ids: pageOf(all, page) })],
  ['counts its pages', (page) => (page > 3 ? 'unanswered' : { ids: pageOf(all, page), total: 5 })],
])('a list that %s is read whole', async (_case, answerTo) => {
  expect(await read(answerTo)).toEqual(all)
})

test('no record is missed when a counted list gets shorter on the way', async () => {
  let requests = 0
  const listed = await read((page) => {
    const ids = ++requests === 1 ? all : all.slice(1)
    return { ids: pageOf(ids, page), total: ids.length }
  })
  expect(listed).toEqual(all)
})

test.each<[string, Parameters<typeof read>[0]]>([
  ['unanswered', (page) => (page === 2 ? 'unanswered' : { ids: pageOf(all, page) })],
  [
    'refused, though others follow',
    (page) => (page === 2 ? 'refused' : { ids: pageOf(all, page) }),
  ],
  [
    'refused, though one follows, after which all are',
    (page) => (page === 2 || page > 3 ? 'refused' : { ids: pageOf(all, page) }),
  ],
  ['refused, as all are', () => 'refused'],
  ['refused, though counted', (page) => (page > 1 ? 'refused' : { ids: ['a', 'b'], total: 5 })],
  [
    'refused, and then nothing is answered',
    (page) => (page > 3 ? 'unanswered' : page > 1 ? 'refused' : { ids: ['a', 'b'] }),
  ],
  [
    'refused for a moment',
    (page, request) => (request === 2 || page > 3 ? 'refused' : { ids: pageOf(all, page) }),
  ],
])('a list with a page that is %s is not read', async (_case, answerTo) => {
  expect(await read(answerTo)).toBeUndefined()
})
