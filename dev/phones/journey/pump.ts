/*
 * Pairs a pump that already holds a session, and plays a tutorial video for it. Pairing counts as
 * done when the server has an entry with that pump's id, so the session must have gone from the
 * pump through the app to the server.
 */
import { type Phone } from '../Phone'
import { goHome, open } from './routes'

export async function pairPump(phone: Phone): Promise<void> {
  const { pumps, store } = phone.server
  const pump = pumps.CalyraPliva.switchOn()
  pump.record({ seconds: 600, minutesAgo: 90 })
  await goHome(phone)
  open(phone, 'BleDevicesListScreen')
  await phone.press('Calyra Pliva')
  await phone.see('Pump now')
  await phone.until("the pump's session to reach the server", () =>
    store.all('trackings').some(({ pumpId }) => pumpId === pump.pumpId),
  )
}

export async function playTutorial(phone: Phone): Promise<void> {
  await goHome(phone)
  open(phone, 'BlePumpDetailScreen', { pumpName: 'Calyra Pliva' })
  await phone.press('Download: Your first session')
  await phone.press('Play: Your first session')
  await phone.untilCalled('ExpoVideo.VideoPlayer.play')
}
