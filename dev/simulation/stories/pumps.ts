import { babyCalled, freezer, pumpInSession, withTablet } from './props'
import { type Holder, minute, type Stage } from './stage'

const account = 'nora@example.com'
const pump = { account, pumpId: 'pump' }

const sessionOf = (stage: Stage) => ({
  index: 3,
  start: stage.now() / 1000 - 900,
  duration: 900,
  level: 3,
  phase: 1,
})

/** Nora's phone and tablet both list her pump. */
async function withPump(stage: Stage) {
  const { phone, tablet } = await withTablet(stage)
  await phone.does((app) => app.registerPump('pump', 'Verdane'))
  for (const holder of [phone, tablet]) await holder.does((app) => app.listPumps())
  return { phone, tablet }
}

const entered = { amountTotal: 120, lastBreast: 1, isBadSession: true }
const form = {
  ...{ ...entered, amountTotalUnit: 'ml', note: 'sore' },
  inventory: { containerType: 2, location: freezer, number: '7', trayNumber: '1' },
}

/**
 * Nora has typed it on her phone, which is offline, and her tablet reads the same session from the pump.
 * Resolves to the entry's id, and to what it says with this form.
 */
async function typeAndImport(stage: Stage, phone: Holder, tablet: Holder) {
  const session = sessionOf(stage)
  const { id: babyId } = babyCalled(stage, 'Theo')
  await phone.goOffline()
  await phone.does((app) => app.switchBaby(babyId))
  await phone.does((app) => app.takeLiveSession(pump, session, form))
  await tablet.does((app) => app.importRecords(pump, [session]))
  await stage.pass(minute)
  const { entryId } = tablet.app.idsOf(pump, session.index)
  return { id: entryId, typed: { ...entered, babyId, remark: 'sore', savedMilk: true } }
}

export const pumpStories = {
  async 'a pump is removed there, and then tells the phone its hours'(stage) {
    const { phone, tablet } = await withPump(stage)
    await tablet.does((app) => app.removePump('pump'))
    await phone.does((app) => app.reportHours(pump, 12))
    await stage.isGone('pumps', 'nora pump')
  },

  async 'a pump is removed there, and tells its hours while the list of pumps can not be read'(
    stage,
  ) {
    const { phone, tablet } = await withPump(stage)
    await tablet.does((app) => app.removePump('pump'))
    stage.server.faults.add({ matching: 'GET /api/rest/pumps', reply: { status: 503 } })
    await phone.does((app) => app.reportHours(pump, 12))
    await stage.pass(minute)
    stage.server.faults.clear()
    await stage.isGone('pumps', 'nora pump')
  },

  async 'a pump is removed there during its session: the phone keeps the session, not the pump'(
    stage,
  ) {
    const { phone, tablet } = await withTablet(stage)
    const { calyra, bluetooth } = await pumpInSession(stage, phone, 90)
    const { pumpId } = calyra
    await tablet.does((app) => app.listPumps())
    await tablet.does((app) => app.removePump(pumpId))
    calyra.leaveRange()
    await stage.pass(minute)
    calyra.comeBack()
    await stage.pass(minute)
    await stage.isGone('pumps', `nora ${pumpId}`)
    const sessions = stage.server.store.all('trackings').filter((each) => each.pumpId === pumpId)
    stage.check(
      'the session has its amount',
      sessions.some((each) => each.amountTotal === 90),
    )
    stage.check('the phone has no pump', phone.app.shownPumps().length === 0)
    bluetooth.kill()
  },

  async 'a session from the pump is refused once, and taken later'(stage) {
    const { phone } = await withTablet(stage)
    await phone.goOffline()
    await phone.does((app) => app.importRecords(pump, [sessionOf(stage)]))
    const [session] = await phone.read('Tracking', { pumpId: 'pump' })
    stage.server.faults.add({
      ...{ matching: 'POST /api/rest/tracking\n', times: 1 },
      reply: 'refuse',
    })
    await phone.comeBack()
    await stage.allShow('trackings', session?.id ?? 'the session', { durationTotal: 900 })
  },

  async 'a session ends beside an offline phone; the tablet has given it its amount by then'(
    stage,
  ) {
    const { phone, tablet } = await withTablet(stage)
    await phone.goOffline()
    await phone.does((app) => app.takeLiveSession(pump, sessionOf(stage)))
    await tablet.does((app) => app.importRecords(pump, [sessionOf(stage)]))
    await stage.pass(minute)
    const [session] = await tablet.read('Tracking', { pumpId: 'pump' })
    if (!session) throw new Error('No session')
    await tablet.does((app) => app.editEntry(session.id, { amount: 130 }))
    await phone.comeBack()
    await stage.allShow('trackings', session.id, { amountTotal: 130 })
  },

  async 'a session ends beside an offline phone, with an amount; the tablet imports it without one'(
    stage,
  ) {
    const { phone, tablet } = await withTablet(stage)
    const { id, typed } = await typeAndImport(stage, phone, tablet)
    await phone.comeBack()
    await stage.allShow('trackings', id, typed)
  },

  async 'a session ends beside an offline phone, with an amount; the tablet imports it and is given another'(
    stage,
  ) {
    const { phone, tablet } = await withTablet(stage)
    const { id, typed } = await typeAndImport(stage, phone, tablet)
    await tablet.does((app) => app.editEntry(id, { amount: 130 }))
    await phone.comeBack()
    await stage.allShow('trackings', id, { ...typed, amountTotal: 130 })
  },

  async 'a session is pumped beside a phone that still shows Ida; the tablet imports it for Theo'(
    stage,
  ) {
    const { phone, tablet } = await withTablet(stage)
    const [ida, theo] = [babyCalled(stage, 'Ida').id, babyCalled(stage, 'Theo').id]
    phone.app.beginEntry()
    await tablet.does((app) => app.switchBaby(theo))
    await phone.look()
    const session = sessionOf(stage)
    await phone.goOffline()
    await phone.does((app) => app.takeLiveSession(pump, session, form))
    await tablet.does((app) => app.importRecords(pump, [session]))
    await phone.comeBack()
    const { entryId } = tablet.app.idsOf(pump, session.index)
    await stage.allShow('trackings', entryId, { ...entered, babyId: ida })
  },
} satisfies Record<string, (stage: Stage) => Promise<void>>
