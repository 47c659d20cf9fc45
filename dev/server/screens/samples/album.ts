import type { RouteSamples } from '../sample'
import { entriesOfNora } from './records'

const account = 'hanna'
const fancyText =
  'Since starting my breastfeeding journey,\nI have spent 212 hours breastfeeding my baby.'

export const album = {
  AlbumScreen: [
    { title: 'The album' },
    { title: 'An album of 120 pictures', account },
    { title: 'The album of a caregiver', account: 'paul' },
    { title: 'An empty album', account: 'aroha' },
  ],
  IndividualPictureScreen: [
    {
      title: 'The picture viewer',
      params: (store) => ({ index: 0, imageData: entriesOfNora(store, { trackingType: 11 }) }),
    },
    { title: 'The viewer of 120 pictures', params: { index: 0, imageData: [] }, account },
  ],
  PictureTrackingScreen: [{ title: 'A new picture' }],
  FancyConfigurationScreen: [{ title: 'The choices for a badge card' }],
  FancyPreviewScreen: [
    { title: 'A badge card', params: { data: { badgeImage: 'Liquid Gold MVP', fancyText } } },
  ],
} satisfies Partial<RouteSamples>
