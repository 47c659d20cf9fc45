import { strict as assert } from 'node:assert'

import { shrunkPhoto } from '../native/pictures'
import { type Phone } from '../Phone'
import { goHome, open } from './routes'

const note = 'before the bath'

export async function logNappyWithPhoto(phone: Phone): Promise<void> {
  await phone.press('tracking_button')
  // The page that adds entries asks once whether it may send notifications.
  await phone.press('OK')
  await phone.press('Diaper')
  await phone.press('Pee')
  await phone.type('Add Note', note)
  await phone.press('Picture view')
  await phone.press('Choose from Library...')
  await phone.press('SAVE')
  await phone.see('Your tracking has been successfully saved')

  const { store } = phone.server
  const entries = () => store.all('trackings').filter(({ remark }) => remark === note)
  const photo = await phone.until('the photo to reach the server', () =>
    store.get('pictures', entries()[0]?.picture ?? ''),
  )
  assert.deepEqual(
    entries().map(({ memberId, trackingType }) => ({ memberId, trackingType })),
    [{ memberId: 'nora', trackingType: 4 }],
  )
  assert.equal(photo.base64, shrunkPhoto.toString('base64'))
}

export async function takePhoto(phone: Phone): Promise<void> {
  await goHome(phone)
  open(phone, 'NappyTrackingScreen')
  await phone.press('Picture view')
  await phone.press('Take a Photo...')
  await phone.untilCalled('ExpoMediaLibraryNext.Asset.create', 'taken.jpg')
}

export async function shareBadgeCard(phone: Phone): Promise<void> {
  await goHome(phone)
  open(phone, 'FancyPreviewScreen', { data: { badgeImage: 'Liquid Gold MVP', fancyText: 'Done' } })
  await phone.press(' SHARE ')
  await phone.untilCalled('RNShare.open', '.png')
}
