/** What runs beside the screens: widgets, watch and notifications. Each system has its own ways. */
import { type Phone } from '../Phone'
import { goHome } from './routes'

/**
 * Native calls to wait for and messages to send, chosen by `phone.os`. On Android the reply to the
 * watch is an ordinary message, so `toWatch` and `watchReply` are the same call there.
 */
const systems = {
  android: {
    widget: 'AndroidWidget.drawWidgetById',
    lockScreen: 'ModuleWithEmitter.showStopwatches',
    toWatch: 'AndroidWearConnectivity.sendMessage',
    watchReply: 'AndroidWearConnectivity.sendMessage',
    // Android gets the tap's payload as JSON text, iOS as an object.
    widgetTap: (type: string) => JSON.stringify({ type }),
    sendFromWatch: (phone: Phone, message: object) =>
      phone.app.emitFrom('AndroidWearConnectivity', 'onMessageReceived', {
        json: JSON.stringify(message),
      }),
  },
  ios: {
    widget: 'ExpoWidgets.Widget.updateTimeline',
    lockScreen: 'ExpoWidgets.LiveActivityFactory.start',
    toWatch: 'WatchConnectivity.sendMessage',
    watchReply: 'WatchConnectivity.replyToMessageWithId',
    widgetTap: (type: string) => ({ type }),
    sendFromWatch: (phone: Phone, message: object) =>
      phone.app.emit('WatchReceiveMessage', { ...message, id: 'reply-1' }),
  },
}

export async function runLateServices(phone: Phone): Promise<void> {
  const { widget, toWatch } = systems[phone.os]
  await goHome(phone)
  // The slowest of the periodic checks comes once a minute.
  await phone.pass(61_000)
  await phone.untilCalled(widget, 'Pee')
  await phone.untilCalled(toWatch, 'Pee')
  await phone.untilCalled('ExpoQuickActions.setItems')
  await phone.untilCalled('ExpoNotificationScheduler.scheduleNotificationAsync', 'Milk')
}

export async function logNappyOnWatch(phone: Phone): Promise<void> {
  const { sendFromWatch, watchReply, widget } = systems[phone.os]
  const id = '0b1f6f0e-5c1d-4a7e-93b4-4f608e210001'
  // The phone's clock runs ahead of the machine's by the time the journey has let pass, so a plain
  // `new Date()` here would date the nappy too early.
  const time = new Date(phone.app.clock.now()).toISOString()
  const data = { message_id: id, created_date: time, type: 2 }
  // Earlier steps may have drawn the widget and written to the watch already. Their calls must be
  // forgotten before the message goes out, or they could satisfy the waits below.
  phone.forgetCalls()
  sendFromWatch(phone, { type: 'diaper', data })
  await phone.untilCalled(watchReply, id)
  // The entry keeps the message's id, which is how it is found in the store.
  await phone.until('the nappy to reach the server', () => phone.server.store.get('trackings', id))
  await phone.untilCalled(widget, 'Poo')
}

export async function timeSleep(phone: Phone): Promise<void> {
  const { lockScreen, widgetTap } = systems[phone.os]
  await goHome(phone)
  phone.app.emitFrom('ModuleWithEmitter', 'onWidgetClick', { payload: widgetTap('sleep') })
  await phone.press('START')
  await phone.untilCalled(lockScreen, 'countsFrom')
  await phone.press('SAVE')
  await phone.see('Your tracking has been successfully saved')
}
