/*
 * Runs pairPump against a test app with its own server, a made-up pump and radio, and a faked
 * clock. `setUp` starts a pairing and lets the connection settle, and `finish` lets the set-up
 * time pass and gives the final step. The tests then look at the server's pumps, the hold on the
 * link, the stored variant and the analytics log.
 */
import { analyticsLog } from '#/platform/analytics/index.web'
import { type AdapterState, type ConnectedDevice } from '#/platform/bluetooth'
import { startTestApp, type TestApp } from '#/services/testApp'
import { GlobalConstants } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'

import { isLinkHeld, onHoldChange } from '../link/hold'

import { pairPump, setupDuration } from './pairPump'

let app: TestApp
beforeAll(async () => {
  app = await startTestApp()
  await app.signIn()
  await app.send(HomeActions.getPumpList())
})
// The app and the log are shared by the tests, so traces of an earlier pairing are cleared.
beforeEach(() => {
  analyticsLog.length = 0
  GetterSetter.setPumpName(null)
})
// A registration asks for the pump list at its end. Waiting for it keeps that answer out of the
// next test.
afterEach(async () => {
  await app.until(({ home }) => home.isPumpListSuccess === true)
  jest.useRealTimers()
})
afterAll(() => app.stop())

/** Runs the seconds of the set-up, up to the last moment. The hardware revision can't be read. */
async function setUp(
  name: string,
  id: string,
  adapter: AdapterState = 'PoweredOn',
  attempt = Promise.resolve(),
) {
  const pump = {
    id,
    name,
    write: jest.fn(async () => {}),
    subscribe: jest.fn(),
    // A readable value is the short id inside its own UUID, so a record shows which characteristic
    // a field came from: '2a28' for the software revision.
    async read({ uuid }) {
      if (uuid === GlobalConstants.HARDWARE_REVISION_UUID) throw new Error('Not readable')
      return new TextEncoder().encode(uuid.slice(4, 8))
    },
  } satisfies ConnectedDevice
  const radio = {
    state: async () => adapter,
    isConnected: async () => false,
    connect: () => attempt.then(() => pump),
    cancelConnection: jest.fn(async () => {}),
  }
  const device = { id, name, localName: name, manufacturerData: btoa(`..${id}`) }
  // A Promise runs its function at once, so `end` is set before pairPump can call it.
  let end: (kind: string) => void
  const ended = new Promise((resolve) => (end = resolve))
  // The faked clock also moves on with real time, so other timers still fire.
  jest.useFakeTimers({ advanceTimers: true })
  const leave = pairPump(app.store, radio, device, ({ kind }) => {
    if (kind !== 'registering') end(kind)
  })
  // Lets the promises of the connection and the reads settle before the set-up time is over.
  await jest.advanceTimersByTimeAsync(0)
  const finish = () => {
    jest.advanceTimersByTime(setupDuration)
    return ended
  }
  return { pump, radio, leave, finish }
}

const onServer = (name: string) => app.server.store.all('pumps').find((pump) => pump.name === name)
const pairings = () => analyticsLog.filter((entry) => 'event' in entry || 'property' in entry)

test('a pump is registered with what could be read, and the link starts with its variant', async () => {
  const { pump, radio, finish } = await setUp('Orrin Tavlo Hands-free', 'a')
  expect(isLinkHeld()).toBe(true)
  const atRelease: unknown[] = []
  const stop = onHoldChange(() => atRelease.push(isLinkHeld(), GetterSetter.getPumpName()))
  expect(await finish()).toBe('registered')
  stop()

  const record = onServer('Orrin Tavlo Hands-free')
  // The id is the hex code of the letter after the two leading bytes: 'a' is 61.
  expect(record).toMatchObject({ pumpId: '61', softwareRevision: '2a28', modelNumber: '2a24' })
  expect([record?.serialNumber, record?.hardwareRevision]).toEqual([undefined, undefined])
  expect(pump.write).toHaveBeenCalledTimes(1)
  expect(radio.cancelConnection).not.toHaveBeenCalled()
  // The hold changed once, and the variant was already stored by then, so the link can't start
  // without it.
  expect(atRelease).toEqual([false, 'tavlohf'])
  expect(pairings()).toMatchObject([
    { event: 'successful_pairing', parameters: { pump_type: 'orrintavlo_handsfree' } },
    { property: 'pump_user', value: 'orrin_user' },
  ])
})

test('a pump that is set up again is confirmed again', async () => {
  await (await setUp('Unaro', 'again')).finish()
  const { pump, finish } = await setUp('Unaro', 'again')
  await finish()
  expect(pump.write).toHaveBeenCalledTimes(1)
})

test('a Calyra pump gets no confirmation and keeps its serial number', async () => {
  const { pump, finish } = await setUp('calyra', 'b')
  await finish()
  expect(pump.write).not.toHaveBeenCalled()
  expect(onServer('Calyra Pliva')?.serialNumber).toBe('2a25')
})

test.each(['succeeds', 'fails'])(
  'the link waits for a connection that %s after the registration',
  async (how) => {
    // Keeps the connection pending until the test decides how it ends.
    let endAttempt = () => {}
    const attempt = new Promise<void>((resolve, reject) => {
      endAttempt = how === 'succeeds' ? resolve : () => reject(new Error('No answer'))
    })
    const { finish } = await setUp('Verdane', 'd', 'PoweredOn', attempt)
    expect(await finish()).toBe('registered')
    expect(isLinkHeld()).toBe(true)

    endAttempt()
    await jest.advanceTimersByTimeAsync(0)
    expect(isLinkHeld()).toBe(false)
  },
)

test.each(['refused', 'left', 'Bluetooth off'])(
  '%s: the pump is let go and nothing is logged',
  async (how) => {
    // With the radio off pairPump never gets as far as allowing a registration, so it fails when
    // the 8000 ms are over and sends nothing.
    const { radio, finish, leave } = await setUp(
      'Orrin Tavlo',
      'c',
      how === 'Bluetooth off' ? 'PoweredOff' : 'PoweredOn',
    )
    if (how === 'refused') {
      app.server.faults.add({ matching: 'rest/pumps', times: 1, reply: { status: 400, body: {} } })
    }
    // Leaving silences the steps, so `ended` would never resolve and must not be awaited.
    if (how === 'left') leave()
    else expect(await finish()).toBe('failed')

    expect(radio.cancelConnection).toHaveBeenCalledWith('c')
    expect([isLinkHeld(), GetterSetter.getPumpName(), GetterSetter.getPumpId()]).toEqual([
      false,
      null,
      null,
    ])
    expect([onServer('Orrin Tavlo'), ...pairings()]).toEqual([undefined])
  },
)
