import { type MilkInventoryBatch, type Questionnaire } from '../serverRecords'

import { HomeActions as home, homeReducer, type HomeSliceState, HomeTypes } from '.'

type HomeAction = ReturnType<(typeof home)[keyof typeof home]>

const after = (...actions: HomeAction[]) =>
  actions.reduce<HomeSliceState | undefined>(homeReducer, undefined)

const taken = { code: '00', successIds: ['a', 'b'] }
const refused = { code: '10', label: 'no' }
const bottles: MilkInventoryBatch = { milkInventories: [] }
const questionnaire: Questionnaire = { id: 1, questions: [{ id: 2 }] }

test.each<[string, HomeAction[], Partial<HomeSliceState>]>([
  [
    'a refused save is a failure, and its answer can be read',
    [home.trackingApi({ trackings: [] }), home.trackingApiSuccess(refused)],
    { trackingApiSuccess: false, trackingApiFailure: true, trackingResponse: refused },
  ],
  [
    'an offline upload leaves the answer that names the entries taken',
    [home.localTrackingApi('', { trackings: [] }), home.localTrackingApiSuccess(taken, '')],
    { localTrackingApiSuccess: taken, localTrackingApiFailure: false },
  ],
  [
    'a refused offline upload leaves none',
    [home.localTrackingApiSuccess(taken, ''), home.localTrackingApiSuccess(refused, '')],
    { localTrackingApiSuccess: false, localTrackingApiFailure: true },
  ],
  [
    'an empty page of entries is a page',
    [home.getTrackingApiSuccess({ items: [] })],
    { getTrackingApiSuccess: true, getTrackingResponse: [] },
  ],
  [
    'an empty page of contractions is none',
    [home.getMotherTrackingApiSuccess({ items: [] })],
    { getMotherTrackingApiFailure: true, getMotherTrackingResponse: [] },
  ],
  [
    'an unconfirmed deletion keeps the id of the one before',
    [home.deleteTrackingApiSuccess(taken), home.deleteTrackingApiSuccess({ code: '00' })],
    { deleteTrackingFailure: true, deleteTrackingSuccess: false, deleteTrackingId: 'a' },
  ],
  [
    'of several entries all have to be confirmed, and those that were are named',
    [home.deleteMultipleTrackingApiSuccess([{ id: 'a', code: '00' }, { code: '10' }])],
    {
      deleteMultipleTrackingApiSuccess: false,
      deleteMultipleTrackingApiFailure: true,
      deleteMultipleTrackingIds: [{ id: 'a', code: '00' }],
    },
  ],
  [
    'a failure may name some as well, but is none the less a failure',
    [home.deleteMultipleTrackingApiFailure([{ id: 'a' }])],
    { deleteMultipleTrackingApiFailure: true, deleteMultipleTrackingIds: [{ id: 'a' }] },
  ],
  [
    'a container that the server did not take is a failure',
    [home.createBottleApiSuccess(bottles, taken), home.createBottleApiSuccess(bottles, {})],
    { createBottleApiSuccess: false, createBottleApiFailure: true, createBottleResponse: [] },
  ],
  [
    'a questionnaire without questions is none',
    [
      home.getBreastfeedingConfidenceApiSuccess(questionnaire),
      home.getBreastfeedingConfidenceApiSuccess({ ...questionnaire, questions: [] }),
    ],
    { getBcaResponse: [], getBreastfeedingConfidenceApiFailure: true },
  ],
  [
    'an answer that never came is a failure where the answer itself is awaited',
    [home.getFeedbackSuccess()],
    { getFeedbackSuccess: false, getFeedbackFailure: true },
  ],
  [
    'a removed pump stays listed as removed',
    [
      home.getPumpListSuccess({
        pumps: [
          { pumpId: 'a', name: 'A' },
          { pumpId: 'b', name: 'B' },
        ],
      }),
      home.deletePumpSuccess('b', 'gone'),
    ],
    {
      pumps: {
        pumps: [
          { pumpId: 'a', name: 'A' },
          { pumpId: 'b', name: 'B', deleteFlag: true },
        ],
      },
      deletePumpSuccess: true,
      deletePumpMessage: 'gone',
    },
  ],
  [
    'a pump can be removed although no list was loaded',
    [home.deletePumpSuccess('b', 'gone')],
    { pumps: null, deletePumpSuccess: true },
  ],
  [
    'the banner shares its answer with the articles, not their success',
    [home.getArticlesSuccess({ items: [] }), home.getPromoBannerApi('en_US')],
    { response: null, getArticlesSuccess: { items: [] } },
  ],
  [
    'signing out forgets the pumps and keeps the baby in view',
    [home.setSelectedBaby({ babyId: 'a' }), home.isPumpConnected(true), home.logOut()],
    { selected_baby: { babyId: 'a' }, isConnected: false, pumps: [], getArticlesSuccess: {} },
  ],
])('%s', (_case, actions, expected) => {
  expect(after(...actions)).toMatchObject(expected)
})

test('every failure raises a flag of its own, and some request lowers it again', () => {
  const types = Object.values(HomeTypes)
  const raisedBy = (type: string) =>
    Object.entries(homeReducer(undefined, { type }))
      .filter(([key, value]) => value === true && /(Failure|Error)$/.test(key))
      .map(([key]) => key)
  const flags = types.filter((type) => type.endsWith('_FAILURE')).flatMap(raisedBy)
  expect(new Set(flags).size).toBe(flags.length)

  const lowered = types
    .filter((type) => !/_(SUCCESS|FAILURE)$/.test(type))
    .filter((type) => type !== 'SET_SELECTED_BABY')
    .flatMap((type) => Object.entries(homeReducer(undefined, { type })))
    .filter(([, value]) => value === false)
    .map(([key]) => key)
  expect(lowered).toEqual(expect.arrayContaining(flags))
})
