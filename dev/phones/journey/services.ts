/** What runs beside the screens, and is the phone's own code more than any screen is. */
import { type Phone } from '../Phone'
import { goHome, open } from './routes'

const nativeCalls = {
  android: {
    widget: 'AndroidWidget.drawWidgetById',
    lockScreen: 'ModuleWithEmitter.showStopwatches',
    watch: 'AndroidWearConnectivity.sendMessage',
  },
  ios: {
    widget: 'ExpoWidgets.Widget.updateTimeline',
    lockScreen: 'ExpoWidgets.LiveActivityFactory.start',
    watch: 'WatchConnectivity.sendMessage',
  },
}

const untilCalled = (phone: Phone, name: string, text = '') =>
  phone.until(`a call of ${name} ${text}`, () =>
    phone.callsOf(name).some((values) => JSON.stringify(values).includes(text)),
  )

export async function runLateServices(phone: Phone): Promise<void> {
  const { widget, watch } = nativeCalls[phone.os]
  await goHome(phone)
  // The slowest of the periodic checks comes once a minute.
  await phone.pass(61_000)
  await untilCalled(phone, widget, 'Pee')
  await untilCalled(phone, watch, 'Pee')
  await untilCalled(phone, 'ExpoQuickActions.setItems')
  await untilCalled(phone, 'ExpoNotificationScheduler.scheduleNotificationAsync')
}

export async function timeSleep(phone: Phone): Promise<void> {
  await goHome(phone)
  open(phone, 'SleepScreen')
  await phone.press('START')
  await untilCalled(phone, nativeCalls[phone.os].lockScreen, 'countsFrom')
  await phone.press('SAVE')
  await phone.see('Your tracking has been successfully saved')
}

export async function pairPump(phone: Phone): Promise<void> {
  const { pumps, store } = phone.server
  const pump = pumps.CalyraPliva.switchOn()
  pump.record({ seconds: 600, minutesAgo: 90 })
  await goHome(phone)
  open(phone, 'BleDevicesListScreen')
  await phone.press('Calyra Pliva')
  await phone.press('Pump now')
  await phone.until("the pump's session to reach the server", () =>
    store.all('trackings').some(({ pumpId }) => pumpId === pump.pumpId),
  )
}
