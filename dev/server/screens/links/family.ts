import type { Store } from '../../store'
import type { ScreenLink } from '../link'

function first<Item>([item]: Item[]): Item {
  if (!item) throw new Error('The sample family is missing.')
  return item
}

const norasBaby = (store: Store) => ({
  selectedBabyData: {
    ...first(store.all('babies').filter(({ memberId }) => memberId === 'nora')),
    username: '',
    isSync: true,
    isDeleted: false,
  },
})

export const links: ScreenLink[] = [
  { title: 'The list of babies', route: 'BabiesScreen' },
  { title: 'Adding a baby', route: 'AddBabyScreen' },
  { title: 'A baby, as its mother sees it', route: 'BabyInfoScreen', params: norasBaby },
  {
    title: 'A baby, as a caregiver sees it',
    route: 'BabyInfoScreen',
    params: norasBaby,
    account: 'jonas',
  },
  { title: 'Entering an invitation code', route: 'InvitationCodeScreen', account: 'leyla' },
  { title: "A mother's profile", route: 'MotherInfoScreen' },
  { title: "A caregiver's profile", route: 'MotherInfoScreen', account: 'jonas' },
  { title: 'The list of caregivers', route: 'CareGiversScreen' },
  { title: 'Inviting a caregiver', route: 'AddCareGiverScreen' },
  {
    title: 'One caregiver',
    route: 'CaregiverInfoScreen',
    params: (store) => ({ selectedCaregiverData: first(store.all('caregivers')), editMode: true }),
  },
]
