/*
 * Opens the edit screens on entries that are already in the store. The params are functions of the
 * store, so an entry is looked up when a sample is used and not when this table loads.
 * entriesOfNora finds the matches, newest first, and `first` picks from them.
 */
import type { MotherTracking, Tracking } from '#/storage/records'

import type { Store } from '../../store'
import { first, type RouteSamples } from '../sample'
import { entriesOfNora } from './records'

/**
 * `wanted` is spread last, so it could override isMother. entriesOfNora reads a missing property
 * as false: { trackingType: 2, savedMilk: false } also finds a session that has no savedMilk at
 * all. The JSON of `wanted` is the label passed to `first`.
 */
const toEdit =
  (wanted: Partial<Tracking>, isEditable = true) =>
  (store: Store) => ({
    item: first(entriesOfNora(store, { isMother: false, ...wanted }), JSON.stringify(wanted)),
    isEditable,
  })

export const editing = {
  EditBreastfeedingScreen: [
    { title: 'Edit a feed', params: toEdit({ trackingType: 1 }) },
    {
      title: "A feed of the mother's, as a caregiver",
      params: toEdit({ trackingType: 1, memberId: 'nora' }, false),
      account: 'jonas',
    },
  ],
  EditPumpingScreen: [
    { title: 'Edit a pumping session', params: toEdit({ trackingType: 2, savedMilk: false }) },
    {
      title: 'Edit a session whose milk is stored',
      params: toEdit({ trackingType: 2, savedMilk: true }),
    },
  ],
  EditBottleTrackingScreen: [{ title: 'Edit a bottle', params: toEdit({ trackingType: 3 }) }],
  EditNappyTrackingScreen: [{ title: 'Edit a nappy', params: toEdit({ trackingType: 4 }) }],
  EditSleepScreen: [{ title: 'Edit a sleep', params: toEdit({ trackingType: 5 }) }],
  EditWeightScreen: [{ title: 'Edit a weight', params: toEdit({ trackingType: 6 }) }],
  EditPictureTrackingScreen: [{ title: 'Edit a picture', params: toEdit({ trackingType: 11 }) }],
  EditGrowthScreen: [{ title: 'Edit a length', params: toEdit({ trackingType: 7 }) }],
  EditContractionScreen: [
    {
      title: 'Edit a contraction',
      // Does not go through toEdit, whose default of isMother: false would exclude these entries.
      params: (store) => ({
        item: first(entriesOfNora<MotherTracking>(store, { isMother: true }), 'contraction'),
      }),
    },
  ],
} satisfies Partial<RouteSamples>
