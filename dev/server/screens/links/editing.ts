import type { MotherTracking, Tracking } from '#/storage/records'

import type { Store } from '../../store'
import type { ScreenLink } from '../link'

/** The newest entry of Nora's family that has these properties. The screens get along without those it lacks. */
function newest<Entry extends Tracking = Tracking>(store: Store, wanted: Partial<Entry>): Entry {
  const entry = store
    .all('trackings')
    .filter(({ memberId, deletedAt }) => ['nora', 'jonas'].includes(memberId) && !deletedAt)
    .sort((a, b) => Date.parse(b.trackAt) - Date.parse(a.trackAt))
    .find((each) =>
      Object.entries(wanted).every(([name, value]) => (Reflect.get(each, name) ?? false) === value),
    )
  if (!entry) throw new Error(`There is no entry with ${JSON.stringify(wanted)}.`)
  const inventory = store
    .all('milkContainers')
    .find(({ createdFrom, deletedAt }) => createdFrom === entry.id && !deletedAt)
  // As it travels in the link's address.
  return JSON.parse(JSON.stringify({ ...entry, inventory }))
}

const editing =
  (wanted: Partial<Tracking>, isEditable = true) =>
  (store: Store) => ({ item: newest(store, { isMother: false, ...wanted }), isEditable })

export const links: ScreenLink[] = [
  { title: 'Edit a feed', route: 'EditBreastfeedingScreen', params: editing({ trackingType: 1 }) },
  {
    title: "A feed of the mother's, as a caregiver",
    route: 'EditBreastfeedingScreen',
    params: editing({ trackingType: 1, memberId: 'nora' }, false),
    account: 'jonas',
  },
  {
    title: 'Edit a pumping session',
    route: 'EditPumpingScreen',
    params: editing({ trackingType: 2, savedMilk: false }),
  },
  {
    title: 'Edit a session whose milk is stored',
    route: 'EditPumpingScreen',
    params: editing({ trackingType: 2, savedMilk: true }),
  },
  {
    title: 'Edit a bottle',
    route: 'EditBottleTrackingScreen',
    params: editing({ trackingType: 3 }),
  },
  { title: 'Edit a nappy', route: 'EditNappyTrackingScreen', params: editing({ trackingType: 4 }) },
  { title: 'Edit a sleep', route: 'EditSleepScreen', params: editing({ trackingType: 5 }) },
  { title: 'Edit a weight', route: 'EditWeightScreen', params: editing({ trackingType: 6 }) },
  {
    title: 'Edit a picture',
    route: 'EditPictureTrackingScreen',
    params: editing({ trackingType: 11 }),
  },
  { title: 'Edit a length', route: 'EditGrowthScreen', params: editing({ trackingType: 7 }) },
  {
    title: 'Edit a contraction',
    route: 'EditContractionScreen',
    params: (store) => ({ item: newest<MotherTracking>(store, { isMother: true }) }),
  },
]
