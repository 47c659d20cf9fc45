/**
 * The link between simulated pumps, the real store and database, and the local server. Timers stand
 * still, as they do in the background, unless a test moves them on.
 */
import { setTimeout as pause } from 'node:timers/promises'

import { analyticsService } from '#/platform/analytics'
import { type ConnectedDevice } from '#/platform/bluetooth'
import { now, replaceClock } from '#/platform/clock'
import { http } from '#/platform/http'
import { keyValueStore } from '#/platform/keyValueStore'
import { os } from '#/platform/os'
import { startOutbox } from '#/services/sync'
import { enterAs, startTestApp, type TestApp } from '#/services/testApp'
import { isLongOver } from '#/sessions'
import { GlobalConstants } from '#/shell/constants'
import { storeUnits } from '#/shell/units'
import { AppActions } from '#/state/app'
import { HomeActions } from '#/state/home'
import { latestSession, type PumpingFormData } from '#/state/home/pumpSessions'
import { GetterSetter } from '#/state/processValues'
import { type PumpRecord } from '#/state/serverRecords'
import { TimerActions } from '#/state/timer'
import * as entryReads from '#/storage/entries'
import { orThrow } from '#/storage/failure'
import { deleteAllData } from '#/storage/profile'
import { readRecords } from '#/storage/reads'
import { createTrackedItem } from '#/storage/trackings'
import { removeForGood } from '#/storage/writes'

import { Central } from '../../../dev/pumps/Central'
import { type ModelKey } from '../../../dev/pumps/models'
import { Pump } from '../../../dev/pumps/Pump'
import { type Fault } from '../../../dev/server/faults'

import { type Notices } from './context'
import { holdPumpLink } from './hold'
import { startPumpLink } from './pumpLink'
import { idsOf } from './sessions/sessionRules'

let app: TestApp
let pump: Pump
let bluetooth: Central
let notices: Notices
let endings: (() => void)[]

const home = () => app.store.getState().home
const session = () => latestSession(home(), pump.pumpId)

/** On the screen of the linked pump. */
async function type(entered: PumpingFormData) {
  await pass()
  const { id, form } = session()!
  app.store.dispatch(HomeActions.changePumpSession(id, { form: { ...form, ...entered } }))
}

const milk = (amountTotal: number) => ({ amountTotal, amountTotalUnit: 'ml' })

const entries = async () =>
  (await readRecords('Tracking', { pumpId: pump.pumpId })).sort(
    (one, other) => one.pumpRecordId - other.pumpRecordId,
  )

async function eventually(check: () => unknown): Promise<void> {
  for (let tries = 0; ; tries += 1) {
    try {
      return void (await check())
    } catch (error) {
      if (tries === 1500) throw error
      await pause(10)
    }
  }
}

const expectEntries = (...expected: object[]) =>
  eventually(async () => expect(await entries()).toMatchObject(expected))

/** Lets the air fall silent, then the timers go on. */
async function pass(milliseconds = 0) {
  await pause(5)
  jest.advanceTimersByTime(milliseconds)
  await pause(5)
}

/** A scan pass, and the silence that ends the older family's records. */
async function link() {
  await pass(3000)
  await eventually(() => expect(home().isConnected).toBe(true))
  await pass(1500)
}

async function leaveAndComeBack() {
  pump.leaveRange()
  await pass()
  pump.comeBack()
}

async function relink() {
  await leaveAndComeBack()
  await link()
}

async function begin(model: ModelKey) {
  await orThrow(deleteAllData())
  app = await startTestApp({ sampleDays: 0 })
  await enterAs(app)
  pump = new Pump(model).switchOn()
  await app.send(HomeActions.addPump({ pumps: [{ pumpId: pump.pumpId, name: pump.model.label }] }))
  jest.useFakeTimers({ doNotFake: ['Date', 'nextTick', 'setImmediate', 'queueMicrotask'] })
  bluetooth = new Central([pump], os)
  notices = {}
  const started = startPumpLink(app.store, bluetooth, (change) => Object.assign(notices, change))
  endings = [() => started.stop(), () => bluetooth.kill(), startOutbox(app.store)]
}

afterEach(async () => {
  for (const end of endings) end()
  jest.useRealTimers()
  await app.stop()
  jest.restoreAllMocks()
})

const posted = () =>
  jest
    .mocked(http.send)
    .mock.calls.map(([request]) => JSON.stringify(request))
    .filter((request) => request.includes('pumpRecordId'))

describe.each(['CalyraPliva', 'OrrinTavloHF', 'Verdane'] as const)('%s', (model) => {
  beforeEach(() => begin(model))

  test('a pump that is plugged in shows as charging', async () => {
    const live = () => (model === 'Verdane' ? home().verdaneData : home().plivaData)
    await link()
    expect(Number(live()?.batteryCharging)).toBe(0)
    pump.setCharging(true)
    await pass()
    expect(Number(live()?.batteryCharging)).toBe(1)
  })

  test('a session that begins as the phone links is known to be under way', async () => {
    pump.start()
    await link()
    pump.pass(1)
    await pass()
    expect(home()).toMatchObject({ isPumpSessionActive: true, pumpRunning: true })
  })

  test('a live session is saved with what was typed, without a timer, and posted once', async () => {
    const logged = jest.spyOn(analyticsService, 'logEvent')
    const begin = Date.parse('2026-03-01T10:00:00Z')
    let time = begin
    endings.push(replaceClock(() => time))
    await link()
    app.store.dispatch(TimerActions.startStopwatch('left'))
    pump.start()
    pump.setLevel(5)
    time += 75_000
    pump.pass(75)
    pump.pause()
    await pass()
    time += 20 * 60_000
    expect(home()).toMatchObject({ isPumpSessionActive: true, isConnectionPause: true })
    const inventory = { containerType: 2, location: 2, number: '4', trayNumber: '1' }
    await type({ ...milk(90), note: 'sore', pictureId: 'p1', inventory })
    pump.end()

    await expectEntries({
      ...milk(90),
      pumpRecordId: 0,
      durationTotal: 75,
      durationLeft: 37.5,
      deviceLevel: 5,
      remark: 'sore',
      statusFlags: { sessionType: 1 },
      inventory: { number: 4, amount: 90 },
      isSync: true,
    })
    const [entry] = await entries()
    expect(Date.parse(entry?.trackAt ?? '')).toBe(begin)
    expect(await readRecords('AlbumSchema')).toMatchObject([{ picture: 'p1' }])
    await eventually(() => expect(notices.congratsEntry?.id).toBe(entry?.id))
    expect(notices.isLoading).toBeUndefined()
    expect(home().pumpRunning).toBe(false)
    expect(session()).toMatchObject({ entryId: entry?.id, form: {} })
    expect(app.store.getState().timer.bfLeftState).toBe('true')
    expect(posted()).toEqual([expect.stringMatching(/statusFlags.*hash/)])
    expect(logged).toHaveBeenCalledWith(
      'pump_tracking',
      expect.objectContaining({ duration: '00:01:15', sync_type: 'online', milk_volume_ml: '90' }),
    )
  })

  test('a session that ends out of range gets its amounts by import, and the next one its own', async () => {
    pump.record()
    await link()
    await expectEntries({ pumpRecordId: 0, isSync: true })
    await eventually(() => expect(notices.showOfflineSessionsToast).toBe(true))
    pump.start()
    pump.pass(60)
    await type(milk(70))
    // Another phone of hers changes the units.
    await storeUnits('imperial')
    await pass()
    pump.leaveRange()
    await pass()
    expect(home()).toMatchObject({ isConnected: false, isPumpSessionActive: true })
    pump.pass(60)
    pump.end()
    pump.start()
    pump.pass(30)
    pump.comeBack()
    await link()
    await expectEntries({}, { ...milk(70), durationTotal: 120 })
    await eventually(() => expect(session()?.form).not.toMatchObject(milk(70)))

    await type(milk(20))
    pump.leaveRange()
    pump.end()
    await relink()
    await expectEntries({ amountTotal: 0 }, milk(70), { ...milk(20), durationTotal: 30 })
    expect(home()).toMatchObject({ pumpRunning: false, isPumpSessionActive: false })
    expect(notices.pumpOffEntry).toBeUndefined()
  })

  test('a session keeps its amounts through a second loss during the import, and the next one has its own form at once', async () => {
    pump.record()
    await link()
    await expectEntries({ isSync: true })
    pump.start()
    pump.pass(60)
    await pass()
    await type(milk(70))
    const { setItem } = keyValueStore
    const writes = jest.spyOn(keyValueStore, 'setItem').mockImplementation((key, value) => {
      if (key === GlobalConstants.PUMP_IMPORTS) pump.leaveRange()
      return setItem(key, value)
    })
    pump.leaveRange()
    await pass()
    pump.comeBack()
    await eventually(async () => {
      await pass(1500)
      expect(pump.isInRange).toBe(false)
    })
    await pass()
    writes.mockRestore()

    pump.end()
    pump.start()
    pump.pass(5)
    pump.comeBack()
    await pass(3000)
    await eventually(() => expect(session()).toMatchObject({ index: 2 }))
    expect(session()?.form).not.toMatchObject(milk(70))
    await pass(1500)
    await expectEntries({}, milk(70))
  })

  test('a session stays with the baby for whom it began, also through a loss of the pump', async () => {
    const before = home().selected_baby.babyId
    const other = home().babies!.find(({ babyId }) => babyId !== before)!
    await link()
    pump.start()
    pump.pass(60)
    await pass()
    app.store.dispatch(HomeActions.setSelectedBaby(other))
    await relink()
    pump.pass(30)
    pump.end()
    await expectEntries({ babyId: before })
    await eventually(() => expect(session()?.entryId).toBeDefined())

    pump.start()
    pump.pass(30)
    await pass()
    pump.end()
    await expectEntries({ babyId: before }, { babyId: other.babyId, isSync: true })
  })

  test('records that could not be stored are asked for again after a later session was sent', async () => {
    pump.record()
    pump.record()
    jest.spyOn(console, 'error').mockImplementation(() => {})
    jest.spyOn(entryReads, 'getEntriesOfPump').mockRejectedValueOnce(new Error('Locked'))
    await link()
    pump.start()
    pump.pass(60)
    pump.end()
    await expectEntries({ pumpRecordId: 2, isSync: true })
    await eventually(() => expect(notices.pumpOffEntry).toBeDefined())
    await app.send(HomeActions.getPumpList())
    expect(home().pumps?.pumps).toMatchObject([{ lastRecordIndex: 2 }])

    // Deleted while the import is still owed, it is among the records again.
    const latest = app.server.store.get('trackings', notices.pumpOffEntry?.id ?? '')!
    app.server.store.put('trackings', { ...latest, deletedAt: now() })
    await removeForGood('Tracking', [latest.id])
    await relink()
    await expectEntries({ pumpRecordId: 0, isSync: true }, { pumpRecordId: 1, isSync: true })
  })

  test.each(['live', 'recorded'])(
    'after a reset its sessions are new ones, the first %s',
    async (first) => {
      for (const seconds of [600, 700, 800]) pump.record({ seconds, minutesAgo: 600 })
      await link()
      await expectEntries({ isSync: true }, { isSync: true }, { isSync: true })
      await app.send(HomeActions.getPumpList())
      pump.sessions.length = pump.nextIndex = 0
      if (first === 'recorded') pump.record({ seconds: 300 })
      await relink()
      await pass(1500)
      pump.start()
      pump.pass(60)
      await type(milk(90))
      await pass()
      pump.end()
      await eventually(() => expect(notices.pumpOffEntry).toMatchObject(milk(90)))
      pump.record({ seconds: 400 })
      await relink()

      const lengths = [60, ...(first === 'recorded' ? [300] : []), 400, 600, 700, 800]
      await eventually(() => {
        const onServer = app.server.store.all('trackings').map(({ durationTotal }) => durationTotal)
        expect(onServer.sort((one = 0, other = 0) => one - other)).toEqual(lengths)
      })
      expect(await entries()).toHaveLength(lengths.length)
    },
  )

  test.each([
    ['has passed its old index', [100, 200, 300, 400], false],
    ['meets a phone without its old entries', [100], true],
  ])('a reset is noticed when the pump %s', async (_, lengths, areGone) => {
    for (const seconds of [600, 700, 800]) pump.record({ seconds, minutesAgo: 600 })
    await link()
    await expectEntries({ isSync: true }, { isSync: true }, { isSync: true })
    const oldIds = (await entries()).map(({ id }) => id)
    if (areGone) await removeForGood('Tracking', oldIds)
    pump.sessions.length = pump.nextIndex = 0
    for (const seconds of lengths) pump.record({ seconds })
    await relink()
    await pass(1500)

    await eventually(async () => {
      const added = (await entries()).filter(({ id }) => !oldIds.includes(id))
      expect(added).toMatchObject(lengths.map((durationTotal) => ({ durationTotal, isSync: true })))
    })
  })

  test('sessions whose time and length were all corrected are not taken for a reset', async () => {
    for (const seconds of [600, 700]) pump.record({ seconds, minutesAgo: 600 })
    await link()
    await expectEntries({ isSync: true }, { isSync: true })
    for (const { id, trackAt } of await entries()) {
      const earlier = new Date(Date.parse(trackAt) - 10 * 60_000).toISOString()
      await createTrackedItem({ id, trackAt: earlier, durationTotal: 900 })
    }
    pump.record({ seconds: 100 })
    await relink()
    await pass(1500)

    await eventually(async () => {
      const lengths = (await entries()).map(({ durationTotal }) => durationTotal)
      expect(lengths.sort()).toEqual([100, 900, 900])
    })
  })

  test('in the background a pump that comes back is linked and read without a timer', async () => {
    await link()
    app.store.dispatch(AppActions.checkAppState('background'))
    pump.leaveRange()
    await pass()
    pump.record()
    pump.record()
    jest.spyOn(bluetooth, 'connect').mockRejectedValueOnce(new Error('Too weak a signal'))
    pump.comeBack()
    await expectEntries({ isSync: true }, { isSync: true })
  })

  test('random, cut and doubled frames leave it working', async () => {
    const listeners: ((value: Uint8Array) => void)[] = []
    const connect = bluetooth.connect.bind(bluetooth)
    jest.spyOn(bluetooth, 'connect').mockImplementation(async (id) => {
      const device = await connect(id)
      const subscribe: ConnectedDevice['subscribe'] = device.subscribe.bind(device)
      device.subscribe = (characteristic, listener) => {
        listeners.push(listener)
        return subscribe(characteristic, (value) => [value, value].forEach(listener))
      }
      return device
    })
    await link()
    let seed = 7
    const below = (limit: number) => (seed = (seed * 48271) % 0x7fffffff) % limit
    for (let round = 0; round < 300; round += 1) {
      const head = [[0x81, 0x00, pump.model.recordGroup ?? 1][below(3)] ?? 0, below(0x12)]
      const frame = Uint8Array.of(...head, ...Array.from({ length: 12 }, () => below(256)))
      listeners[below(listeners.length)]?.(frame.slice(0, below(15)))
    }
    pump.start()
    pump.pass(40)
    await pass()
    pump.end()
    await pass(1500)
    await expectEntries({ pumpRecordId: 0, durationTotal: 40, isSync: true })
  })
})

describe('whatever the pump', () => {
  beforeEach(() => begin('UnaroHandsfree'))

  async function pumpFor(seconds: number) {
    pump.start()
    pump.pass(seconds)
    pump.end()
    await pass()
  }

  test('a session that is refused or pumped offline is kept, and the outbox sends it', async () => {
    await link()
    app.server.faults.add({ matching: 'pumpRecordId', reply: 'refuse' })
    await pumpFor(60)
    await eventually(() => expect(notices.pumpOffEntry).toBeDefined())
    await eventually(() => expect(posted()).not.toEqual([]))
    app.setOnline(false)
    await pumpFor(90)
    await expectEntries({ isSync: false }, { isSync: false })
    app.server.faults.clear()
    const later = now() + 120_000
    endings.push(replaceClock(() => later))
    app.setOnline(true)
    await expectEntries({ isSync: true }, { isSync: true })
    expect(posted().at(-1)).toMatch(/pumpRecordId\W+0/)
  })

  /** Requests to that address wait until the returned function is called. */
  function holdRequests(address: string): () => void {
    const sending = jest.mocked(http.send)
    const send = sending.getMockImplementation()!
    let release = () => {}
    const released = new Promise<void>((resolve) => (release = resolve))
    sending.mockImplementation(async (request) => {
      if (request.url.includes(address)) await released
      return send(request)
    })
    return release
  }

  test.each([
    ['question', 'by-ids', [/70.*hash/]],
    ['upload', 'pump-session', [/"amountTotal\W+0.*hash/, /70/]],
  ])(
    'the entry opens before the server has it, and an amount typed during the %s is sent once',
    async (_, address, uploads) => {
      await link()
      const release = holdRequests(address)
      await pumpFor(60)
      await eventually(() => expect(notices.pumpOffEntry).toMatchObject({ durationTotal: 60 }))
      expect(notices.isLoading).toBeFalsy()
      expect(posted()).toEqual([])

      await type(milk(70))
      await pass(1500)
      await expectEntries({ ...milk(70), isSync: false })
      release()
      await expectEntries({ ...milk(70), isSync: true })
      expect(posted()).toEqual(uploads.map((each) => expect.stringMatching(each)))
    },
  )

  test('imported sessions are announced once the server has them; the spinner ends after eight seconds', async () => {
    const release = holdRequests('by-ids')
    pump.record()
    await link()
    await eventually(() => expect(notices.isLoading).toBe(true))
    await pass(8000)
    expect(notices).toEqual({ isLoading: false })
    release()
    await eventually(() => expect(notices.showOfflineSessionsToast).toBe(true))
    await expectEntries({ isSync: true })
  })

  test('a failed connection leaves the pump offline, and the next pass tries again', async () => {
    jest.spyOn(bluetooth, 'connect').mockRejectedValueOnce(new Error('Timed out'))
    await pass(3000)
    expect(home()).toMatchObject({ isConnected: false, scannedList: [{ isOnline: false }] })
    await link()
    expect(home().scannedList).toMatchObject([{ isOnline: true }])
    expect(GetterSetter.getPumpName()).toBe('unaro')

    bluetooth.setAdapter('PoweredOff')
    expect(home()).toMatchObject({ isConnected: false, isBluetoothActive: 'PoweredOff' })
    bluetooth.setAdapter('PoweredOn')
    await link()
  })

  const failsOnce = (matching: string): Fault => ({ matching, times: 1, reply: { status: 500 } })

  test.each<[string, { isOnline?: boolean; faults?: Fault[] }]>([
    ['online', {}],
    ['offline', { isOnline: false }],
    ['if the look-up is always refused', { faults: [{ matching: 'by-ids', reply: 'refuse' }] }],
    ['if look-up and list fail', { faults: [failsOnce('by-ids'), failsOnce('rest/tracking?')] }],
    ['if the list of deletions fails', { faults: [failsOnce('tracking/deleted')] }],
  ])(
    'an import undoes nothing that another phone did, %s',
    async (_, { isOnline = true, faults = [] }) => {
      await eventually(() => expect(home().pumps?.pumps).toMatchObject([{ lastRecordIndex: -1 }]))
      const { username: account = '' } = app.store.getState().user.userProfile?.mother ?? {}
      const babyId = home().babies?.[0]?.babyId ?? ''
      const ofOtherPhone = (pumpRecordId: number) => ({
        ...milk(120),
        id: idsOf({ account, pumpId: pump.pumpId }, pumpRecordId).entryId,
        trackAt: new Date(pump.record().start * 1000).toISOString().replace('.000', ''),
        trackingType: 2,
        babyId,
        pumpId: pump.pumpId,
        pumpRecordId,
      })
      const [kept, deleted] = [ofOtherPhone(0), ofOtherPhone(1)]
      await app.send(HomeActions.trackingApi({ trackings: [kept, deleted] }))
      const { store } = app.server
      for (const entry of store.all('trackings').slice(1)) {
        store.put('trackings', { ...entry, deletedAt: now() })
      }
      pump.record()

      for (const fault of faults) app.server.faults.add(fault)
      app.setOnline(isOnline)
      await link()
      if (!isOnline) await expectEntries({ isSync: false }, { isSync: false }, { isSync: false })
      app.setOnline(true)
      await eventually(async () => {
        // The outbox tries again after a minute.
        if (faults.some(({ times }) => times)) await pass(5000)
        expect(await entries()).toMatchObject([
          { ...milk(120), isSync: true },
          { pumpRecordId: 2, isSync: true },
        ])
      })
      expect(store.all('trackings')).toMatchObject([
        milk(120),
        { deletedAt: expect.anything() },
        {},
      ])
    },
  )

  test('it keeps off the radio while it is held, takes up the paired pump, and drops a removed one', async () => {
    await link()
    const id = bluetooth.idOf(pump)
    const release = holdPumpLink()
    await pass(6000)
    expect(await bluetooth.isConnected(id)).toBe(false)
    await bluetooth.connect(id)
    release()
    await eventually(() => expect(home().isConnected).toBe(true))

    pump.start()
    await pass()
    await app.send(HomeActions.deletePump(pump.pumpId))
    expect(home()).toMatchObject({ isConnected: false, pumpRunning: false, scannedList: [] })
    expect(await bluetooth.isConnected(id)).toBe(false)
  })

  test('what is entered after the end corrects the entry, also after a kill, and not the next session', async () => {
    await link()
    await pumpFor(60)
    await eventually(() => expect(notices.pumpOffEntry).toBeDefined())
    const { id } = notices.pumpOffEntry!
    await createTrackedItem({ id, remark: 'from the editor' })
    await type(milk(70))
    await pass(1500)
    await expectEntries({ ...milk(70), remark: 'from the editor' })
    await eventually(() => expect(session()?.form).toEqual({}))

    await type(milk(80))
    // The link begins anew, as after a kill, while the pump has started again.
    endings.shift()?.()
    pump.start()
    pump.pass(30)
    const started = startPumpLink(app.store, bluetooth, (change) => Object.assign(notices, change))
    endings.push(() => started.stop())
    await link()
    pump.end()
    await expectEntries({ ...milk(80), remark: 'from the editor' }, milk(0))
  })

  test('a record that is announced only after the next session has begun is that of the one before', async () => {
    const held: (() => void)[] = []
    const connect = bluetooth.connect.bind(bluetooth)
    jest.spyOn(bluetooth, 'connect').mockImplementation(async (id) => {
      const device = await connect(id)
      const subscribe: ConnectedDevice['subscribe'] = device.subscribe.bind(device)
      device.subscribe = (characteristic, listener) =>
        subscribe(characteristic, (value) => {
          const isAnnouncement = value[1] === 0x17 && value.at(-1) === 1
          if (isAnnouncement) held.push(() => listener(value))
          else listener(value)
        })
      return device
    })
    await link()
    pump.start()
    pump.pass(60)
    await type(milk(90))
    pump.end()
    pump.start()
    pump.pass(2)
    await type(milk(20))
    held.shift()?.()
    await expectEntries({ ...milk(90), durationTotal: 60 })
    expect(home().isPumpSessionActive).toBe(true)
    pump.pass(30)
    pump.end()
    await pass()
    held.shift()?.()
    await expectEntries(milk(90), { ...milk(20), durationTotal: 32 })
  })

  test('an amount that changes while its correction is being sent reaches the bottle too', async () => {
    await link()
    pump.start()
    pump.pass(60)
    const inventory = { containerType: 1, location: 2, number: '4', trayNumber: '1' }
    await type({ ...milk(90), inventory })
    pump.end()
    await expectEntries({ inventory: { amount: 90 }, isSync: true })
    await eventually(() => expect(session()?.form).toEqual({}))

    app.server.faults.add({ matching: 'POST /api/rest/tracking', delay: 300, times: 1 })
    await type(milk(7))
    await pass(1500)
    await expectEntries({ inventory: { amount: 7 } })
    await type(milk(70))
    await pause(500)
    await pass(1500)
    await expectEntries({ ...milk(70), inventory: { amount: 70 } })
  })

  test('what is entered after the import of a later session corrects that one', async () => {
    let time = now()
    endings.push(replaceClock(() => time))
    await link()
    await pumpFor(60)
    await eventually(() => expect(session()?.entryId).toBeDefined())
    pump.leaveRange()
    await pass()
    time += 20 * 60_000
    pump.record({ seconds: 300, minutesAgo: 5 })
    pump.comeBack()
    await link()
    await expectEntries({}, { isSync: true })
    await eventually(() => expect(session()?.index).toBe(1))
    await type(milk(80))
    await pass(1500)
    await expectEntries(milk(0), milk(80))
  })

  test('an entry that another phone has made of the record gets the milk that was typed here', async () => {
    await link()
    pump.start()
    pump.pass(60)
    await type(milk(90))
    pump.leaveRange()
    await pass()
    pump.end()
    const { username: account = '' } = app.store.getState().user.userProfile?.mother ?? {}
    const entry = {
      id: idsOf({ account, pumpId: pump.pumpId }, 0).entryId,
      trackAt: new Date(now() - 60_000).toISOString(),
      trackingType: 2,
      babyId: home().babies?.[0]?.babyId ?? '',
      pumpId: pump.pumpId,
      pumpRecordId: 0,
      durationTotal: 60,
      remark: 'sore',
    }
    await app.send(HomeActions.trackingApi({ trackings: [entry] }))
    await createTrackedItem({ ...entry, userId: account })
    pump.comeBack()
    await link()
    await eventually(() => expect(session()?.entryId).toBe(entry.id))
    await pass(1500)
    await expectEntries({ ...milk(90), remark: 'sore' })
  })

  test('hours later, a pump that is linked again offers no form of its last session', async () => {
    await link()
    await pumpFor(60)
    await eventually(() => expect(session()?.entryId).toBeDefined())
    await relink()
    expect(session()).toBeDefined()
    pump.sessions[0]!.isTimeInvalid = true
    const later = now() + 2 * 3_600_000
    endings.push(replaceClock(() => later))
    await relink()
    expect(isLongOver(session()!, now())).toBe(true)
  })

  test.each([70, 0])(
    'a session of %s ml that the pump has forgotten is kept as far as it was seen',
    async (amount) => {
      pump.record({ seconds: 300 })
      await link()
      pump.start()
      pump.pass(60)
      await pass()
      if (amount > 0) await type(milk(amount))
      pump.leaveRange()
      await pass()
      pump.state = 'idle'
      pump.comeBack()
      await link()
      await eventually(() =>
        expect(notices.pumpOffEntry).toMatchObject({ ...milk(amount), durationTotal: 60 }),
      )
      await pumpFor(90)
      await expectEntries({ durationTotal: 300 }, { ...milk(0), durationTotal: 90 })
    },
  )

  test('a record without a time is dated by the phone, and one of no length leaves no entry', async () => {
    const [lost, empty] = [pump.record({ seconds: 600 }), pump.record({ seconds: 1 })]
    Object.assign(lost, { start: 60, isTimeInvalid: true })
    empty.seconds = 0
    pump.record({ seconds: 300 })
    const moment = now()
    await link()
    await expectEntries({ durationTotal: 600 }, { durationTotal: 300 })
    const [entry] = await entries()
    expect(Math.abs(Date.parse(entry!.trackAt) + 600_000 - moment)).toBeLessThan(20_000)
  })

  test('after a stop request nothing is stored', async () => {
    await link()
    pump.start()
    pump.pass(60)
    await pass()
    bluetooth.onStep = (step) => {
      if (step.startsWith('write')) app.store.dispatch(HomeActions.stopAllIntervals(true))
    }
    pump.end()
    await pass(6000)
    expect(home()).toMatchObject({ isConnected: false, onStopIntervals: false })
    expect(await entries()).toEqual([])
  })

  test('only a running pumping stopwatch is lost, and the warnings come at their seconds', async () => {
    app.store.dispatch(TimerActions.startStopwatch('left'))
    app.store.dispatch(TimerActions.setStopwatchDuration('pumping', 30))
    await link()
    expect(notices.manualSessionLost).toBeUndefined()
    app.store.dispatch(TimerActions.startStopwatch('pumping'))
    await relink()
    expect(notices.manualSessionLost).toBeDefined()

    pump.start()
    pump.pass(GlobalConstants.INITIAL_WARNING_TIME)
    await pass()
    expect(notices.showIntialPumpingWarning).toBe(true)
    pump.pass(1500)
    await expectEntries({ durationTotal: 3600, isSync: true })
    expect(notices).toMatchObject({
      showIntialPumpingWarning: false,
      showFinalPumpingWarning: true,
    })
  })
})

test('the pairing of a pump that could not be connected then is confirmed by the link, once', async () => {
  await begin('BivraHandsfree')
  await link()
  await relink()
  expect(pump.confirmations).toBe(1)
})

describe("what the user's other phone does with a pump", () => {
  const onServer = () => app.server.store.all('pumps')[0]!
  const changeOnServer = (change: Partial<PumpRecord>) =>
    app.server.store.put('pumps', { ...onServer(), ...change })
  const posts = () =>
    jest
      .mocked(http.send)
      .mock.calls.filter(([{ method, url }]) => method === 'POST' && url.endsWith('rest/pumps'))
      .map(([{ body }]) => body)

  /** The newer family tells its hours each time that it is linked. */
  async function beginWithHours() {
    await begin('CalyraPliva')
    await link()
    await eventually(() => expect(onServer()).toMatchObject({ deviceHours: 0 }))
    jest.mocked(http.send).mockClear()
  }

  test.each<[string, ModelKey, () => Promise<unknown>]>([
    ['hours are due', 'CalyraPliva', () => leaveAndComeBack().then(() => pass(3000))],
    ['list is read', 'Verdane', () => app.send(HomeActions.getPumpList())],
    [
      'list is read while it is out of range',
      'OrrinTavlo',
      async () => {
        pump.leaveRange()
        await pass()
        await app.send(HomeActions.getPumpList())
      },
    ],
  ])(
    'a removed one is forgotten when its %s, but not the session that it is in',
    async (_, model, hear) => {
      await begin(model)
      await link()
      pump.start()
      pump.setLevel(5)
      pump.pass(75)
      await type(milk(70))
      await pass()
      changeOnServer({ deleteFlag: true })
      await hear()
      const saved = { ...milk(70), durationTotal: 75, deviceLevel: 5, isSync: true }
      await expectEntries(saved)
      await eventually(() => expect(session()?.entryId).toBeDefined())

      pump.end()
      pump.comeBack()
      await pass(6000)
      expect(await bluetooth.isConnected(bluetooth.idOf(pump))).toBe(false)
      expect(home()).toMatchObject({ isConnected: false, isPumpSessionActive: false, pumpId: null })
      expect(home()).toMatchObject({ scannedList: [] })
      expect(onServer()).toMatchObject({ deleteFlag: true })

      // Paired again, it brings the record of that session.
      pump.record()
      await app.send(HomeActions.addPump({ pumps: [{ pumpId: pump.pumpId, name: model }] }))
      await link()
      await expectEntries(saved, { isSync: true })
    },
  )

  test('hours go with the newest registration, and nothing else of it', async () => {
    await beginWithHours()
    const registration = {
      pumpId: pump.pumpId,
      pumpType: 'type',
      name: 'Calyra Pliva, upstairs',
      modelNumber: 'model',
      serialNumber: 'serial',
      firmwareRevision: '1',
      hardwareRevision: '2',
      softwareRevision: '3',
    }
    changeOnServer(registration)
    await relink()
    await eventually(() =>
      expect(posts()).toEqual([
        { pumps: [{ ...registration, lastRecordIndex: -1, deviceHours: 0 }] },
      ]),
    )
    expect(home().scannedList).toMatchObject([{ name: registration.name, isOnline: true }])
  })

  test('nothing is posted when the list can not be read', async () => {
    await beginWithHours()
    app.server.faults.add({ matching: 'GET /api/rest/pumps', reply: { status: 500 } })
    await relink()
    await pause(300)
    expect(posts()).toEqual([])
    expect(home().isConnected).toBe(true)
  })

  test('hours that arrive after a removal do not undo it', async () => {
    await beginWithHours()
    app.server.faults.add({ matching: 'POST /api/rest/pumps', delay: 300, times: 1 })
    await relink()
    await eventually(() => expect(posts()).toHaveLength(1))
    await app.send(HomeActions.deletePump(pump.pumpId))
    expect(onServer()).toMatchObject({ deleteFlag: true })
    await pause(400)
    await eventually(() => expect(onServer()).toMatchObject({ deleteFlag: true }))
  })
})
