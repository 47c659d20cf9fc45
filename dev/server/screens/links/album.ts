import type { ScreenLink } from '../link'

const account = 'hanna'
const fancyText =
  'Since starting my breastfeeding journey,\nI have spent 212 hours breastfeeding my baby.'

export const links: ScreenLink[] = [
  { title: 'An album of 120 pictures', route: 'AlbumScreen', account },
  { title: 'The album of a caregiver', route: 'AlbumScreen', account: 'paul' },
  { title: 'An empty album', route: 'AlbumScreen', account: 'aroha' },
  {
    title: 'The picture viewer',
    route: 'IndividualPictureScreen',
    params: { index: 0, imageData: [] },
    account,
  },
  { title: 'A new picture', route: 'PictureTrackingScreen' },
  { title: 'The choices for a badge card', route: 'FancyConfigurationScreen' },
  {
    title: 'A badge card',
    route: 'FancyPreviewScreen',
    params: { data: { badgeImage: 'Liquid Gold MVP', fancyText } },
  },
]
