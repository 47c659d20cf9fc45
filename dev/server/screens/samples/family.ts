/*
 * Samples for babies, profiles, caregivers and invitations. Screens that show one record get it
 * from the store through a function, and an account of 'jonas' shows the caregiver's view.
 */
import type { Store } from '../../store'
import { first, type RouteSamples } from '../sample'

/**
 * The stored baby is spread first, so the four fixed fields win over stored ones of the same name.
 * Both baby samples use it, so they differ just in the account.
 */
const norasBaby = (store: Store) => ({
  selectedBabyData: {
    ...first(
      store.all('babies').filter(({ memberId }) => memberId === 'nora'),
      'baby',
    ),
    username: '',
    isSync: true,
    isDeleted: false,
  },
})

export const family = {
  BabiesScreen: [{ title: 'The list of babies' }],
  AddBabyScreen: [{ title: 'Adding a baby' }],
  BabyInfoScreen: [
    { title: 'A baby, as its mother sees it', params: norasBaby },
    { title: 'A baby, as a caregiver sees it', params: norasBaby, account: 'jonas' },
  ],
  InvitationCodeScreen: [{ title: 'Entering an invitation code' }],
  MotherInfoScreen: [
    { title: "A mother's profile" },
    { title: "A caregiver's profile", account: 'jonas' },
  ],
  CareGiversScreen: [{ title: 'The list of caregivers' }],
  AddCareGiverScreen: [{ title: 'Inviting a caregiver' }],
  CaregiverInfoScreen: [
    {
      title: 'One caregiver',
      params: (store) => ({
        selectedCaregiverData: first(store.all('caregivers'), 'caregiver'),
        editMode: true,
      }),
    },
  ],
} satisfies Partial<RouteSamples>
