/*
 * Enters nappies with photos, takes photos and shares a badge card, by pressing what the screens
 * show. Entries are recognized by their note, which therefore differs from step to step, and are
 * looked up in the server's store rather than in the app. Two of the steps kill the app partway,
 * so that what follows depends on what was kept outside the running app.
 */
import { strict as assert } from 'node:assert'

import { shrunkPhoto } from '../native/pictures'
import { type Phone } from '../Phone'
import { goHome, open } from './routes'

async function saveNappyWithPhoto(phone: Phone, note: string) {
  await phone.press('Pee')
  await phone.type('Add Note', note)
  await phone.press('Picture view')
  await phone.press('Choose from Library...')
  await phone.press('SAVE')
  await phone.see('Your tracking has been successfully saved')
}

const entriesWith = (phone: Phone, note: string) =>
  phone.server.store.all('trackings').filter(({ remark }) => remark === note)

async function expectOnServer(phone: Phone, note: string) {
  const photo = await phone.until('the photo to reach the server', () =>
    phone.server.store.get('pictures', entriesWith(phone, note)[0]?.picture ?? ''),
  )
  // The comparison covers the whole list, so an entry that arrives twice fails as well as one with
  // a wrong member or type.
  assert.deepEqual(
    entriesWith(phone, note).map(({ memberId, trackingType }) => ({ memberId, trackingType })),
    [{ memberId: 'nora', trackingType: 4 }],
  )
  assert.equal(photo.base64, shrunkPhoto.toString('base64'))
}

export async function logNappyWithPhoto(phone: Phone): Promise<void> {
  const note = 'before the bath'
  await phone.press('tracking_button')
  // The page that adds entries asks once whether it may send notifications.
  await phone.press('OK')
  await phone.press('Diaper')
  await saveNappyWithPhoto(phone, note)
  await expectOnServer(phone, note)
}

/** The next start has only what is stored: the sign-in, the baby, the entry and its photo. */
export async function restartWithUnsentNappy(phone: Phone): Promise<void> {
  const note = 'in the woods'
  phone.setOnline(false)
  try {
    await goHome(phone)
    open(phone, 'NappyTrackingScreen')
    await saveNappyWithPhoto(phone, note)
    phone.kill()
    phone.start()
    await phone.see('Ida')
    await phone.see("You're offline!")
    // The offline notice is on screen by now, and the server must not have the entry yet.
    // Otherwise its later arrival would prove nothing about sending it after a restart.
    assert.deepEqual(entriesWith(phone, note), [])
  } finally {
    // This has to happen after a failure too, since later steps need the network.
    phone.setOnline(true)
  }
  await expectOnServer(phone, note)
  await phone.pass(3000)
  assert.doesNotMatch(phone.texts(), /not responding/)
}

export async function takePhoto(phone: Phone): Promise<void> {
  await goHome(phone)
  open(phone, 'NappyTrackingScreen')
  await phone.press('Picture view')
  await phone.press('Take a Photo...')
  // No entry is saved here; the step ends once the photo has been handed to the media library.
  await phone.untilCalled('ExpoMediaLibraryNext.Asset.create', 'taken.jpg')
}

/** Android may end the app behind the camera. The entry gets its photo from the next one. */
export async function takePhotoWithoutApp(phone: Phone): Promise<void> {
  if (phone.os === 'ios') return
  const note = 'behind the camera'
  await goHome(phone)
  open(phone, 'NappyTrackingScreen')
  // The photo waits for `takePhoto()` below, which is called between the end of the app and its
  // next start.
  phone.camera.isSteered = true
  await phone.press('Picture view')
  await phone.press('Take a Photo...')
  phone.kill()
  phone.camera.takePhoto()
  phone.start()
  await phone.press('Pee')
  await phone.type('Add Note', note)
  await phone.press('SAVE')
  await phone.see('Your tracking has been successfully saved')
  await expectOnServer(phone, note)
}

export async function shareBadgeCard(phone: Phone): Promise<void> {
  await goHome(phone)
  open(phone, 'FancyPreviewScreen', { data: { badgeImage: 'Liquid Gold MVP', fancyText: 'Done' } })
  await phone.press(' SHARE ')
  await phone.untilCalled('RNShare.open', '.png')
}
