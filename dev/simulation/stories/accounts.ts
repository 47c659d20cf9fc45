/** Another account on the same phone. */
import {
  bag,
  bottle,
  fridge,
  photo,
  pumpInSession,
  withBag,
  withBottle,
  withPumpedBag,
  withTablet,
} from './props'
import { type Holder, minute, second, type Stage } from './stage'

const pump = { account: 'nora@example.com', pumpId: 'pump' }

const sessionOf = (stage: Stage, index: number) => {
  const start = stage.now() / 1000 - 900
  return { index, start, duration: 900, level: 3, phase: 1 }
}

/** What is unsent stays on the phone, which has its network back when the next one signs in. */
async function leaveOffline(stage: Stage, { does, phone }: Holder) {
  await does((app) => app.logOut())
  phone.connect(true)
  await stage.pass(5 * second)
}

/** Jonas's sign-in is under way for so long that Nora has begun her own by then. */
const slowly = 12 * second

export const accountStories = {
  async 'a note on a pumping entry steps aside for Jonas; its bag is thrown away meanwhile'(stage) {
    const { nora, jonas } = await withPumpedBag(stage)
    await nora.goOffline()
    await nora.does((app) => app.editEntry('pumped', { note: 'it hurts' }))
    await leaveOffline(stage, nora)
    await nora.passTo('jonas')
    await jonas.does((app) => app.deleteMilk('bag'))
    await nora.passTo('nora')
    await stage.isGone('milkContainers', 'bag')
    await stage.allShow('trackings', 'pumped', { remark: 'it hurts' })
  },

  async 'a bag is thawed on a phone that Jonas then uses; it is thrown away meanwhile'(stage) {
    const { nora, jonas } = await withBag(stage)
    await nora.goOffline()
    await nora.does((app) => app.moveMilk('bag', fridge))
    await leaveOffline(stage, nora)
    await nora.passTo('jonas')
    await jonas.does((app) => app.deleteMilk('bag'))
    await nora.passTo('nora')
    await stage.isGone('milkContainers', 'bag')
  },

  async 'a session from the pump waits to be checked while Jonas has the phone'(stage) {
    const { phone, tablet } = await withTablet(stage)
    const session = sessionOf(stage, 8)
    await phone.goOffline()
    await phone.does((app) => app.importRecords(pump, [session]))
    await tablet.does((app) => app.importRecords(pump, [session]))
    await stage.pass(minute)
    const [imported] = await tablet.read('Tracking', { pumpId: 'pump' })
    if (!imported) throw new Error('No session')
    await tablet.does((app) => app.editEntry(imported.id, { amount: 120 }))
    await leaveOffline(stage, phone)
    await phone.passTo('jonas')
    await phone.passTo('nora')
    await stage.allShow('trackings', imported.id, { amountTotal: 120 })
  },

  async 'a session that Nora has deleted comes from the pump again, once Jonas had the phone'(
    stage,
  ) {
    const { phone, tablet } = await withTablet(stage)
    const session = sessionOf(stage, 8)
    await phone.goOffline()
    await phone.does((app) => app.importRecords(pump, [session]))
    const [imported] = await phone.read('Tracking', { pumpId: 'pump' })
    if (!imported) throw new Error('No session')
    await phone.does((app) => app.swipeAway(imported))
    await phone.comeBack()
    await phone.passTo('jonas')
    await tablet.does((app) => app.importRecords(pump, [session]))
    await phone.passTo('nora')
    await phone.does((app) => app.importRecords(pump, [session]))
    await stage.isGone('trackings', imported.id)
  },

  async 'a sign-in that was given up is answered late'(stage) {
    const { phone } = await withTablet(stage)
    await phone.does((app) => app.logOut())
    phone.phone.account = 'jonas'
    phone.phone.delay = ({ url }) => (url.includes('id_token') ? slowly : undefined)
    const screen = new AbortController()
    void phone.app.logIn(screen.signal)
    await stage.pass(3 * second)
    screen.abort()
    phone.phone.delay = undefined
    phone.phone.account = 'nora'
    await phone.does((app) => app.logIn())
    await stage.pass(slowly)
    await phone.does((app) => app.saveEntry(bottle(stage)))
    await phone.look()
    await stage.allShow('trackings', 'bottle', { memberId: 'nora' })
    await stage.profileShows('nora', { name: 'Nora' })
  },

  async 'a session is being renewed while its user logs out'(stage) {
    const { phone } = await withTablet(stage)
    stage.server.expireSessions()
    phone.phone.delay = ({ url }) => (url.includes('oauth?refresh_token') ? 6 * second : undefined)
    void phone.app.refresh()
    await stage.pass(2 * second)
    await phone.does((app) => app.logOut())
    phone.phone.account = 'jonas'
    await phone.does((app) => app.logIn())
    await stage.pass(10 * second)
    await phone.look()
    await phone.does((app) => app.saveEntry(bottle(stage)))
    await stage.allShow('trackings', 'bottle', { memberId: 'jonas' })
  },

  async 'a page in a web view signs somebody else in, whose cookies the app shares'(stage) {
    const { phone } = await withTablet(stage)
    await phone.does((app) => app.takeForeignSession(stage.server.signIn('leyla').refreshToken))
    await phone.look()
    await phone.does((app) => app.saveEntry(bottle(stage)))
    await stage.pass(minute)
    await phone.look()
    await stage.allShow('trackings', 'bottle', { memberId: 'nora' })
    const babies = await phone.read('AddBaby')
    stage.check(
      'nothing of her is shown',
      babies.every(({ name }) => name !== 'Emil'),
    )
  },

  async 'a correction still asks for the newest copy when Jonas signs in; the log-out was not heard'(
    stage,
  ) {
    const { phone } = await withTablet(stage)
    await phone.does((app) => app.saveEntry(bottle(stage)))
    phone.phone.delay = ({ url }) => {
      if (url.includes('rest/tracking?')) return 5 * second
      return url.endsWith('profile') ? 4 * second : undefined
    }
    stage.server.faults.add({ matching: 'sign-out', reply: 'vanish', times: 1 })
    void phone.app.editEntry('bottle', { note: 'it hurts' })
    await phone.does((app) => app.logOut())
    phone.phone.account = 'jonas'
    await phone.does((app) => app.logIn())
    phone.phone.delay = undefined
    const { remark } = stage.server.store.get('trackings', 'bottle') ?? {}
    stage.check('his session carries nothing of hers', remark === '')
    await phone.passTo('nora')
    await stage.allShow('trackings', 'bottle', { remark: 'it hurts', memberId: 'nora' })
  },

  async 'the outbox is at work when the phone passes to Jonas'(stage) {
    const { phone } = await withTablet(stage)
    const caregivers = ['Mina', 'Olga', 'Pia'].map((name) => ({
      id: name,
      name,
      role: 9,
      avatar: '',
    }))
    await phone.goOffline()
    for (const each of caregivers) await phone.does((app) => app.addCaregiver(each))
    phone.phone.delay = ({ url }) => (url.includes('family/caregiver') ? 20 * second : undefined)
    phone.phone.connect(true)
    await stage.pass(5 * second)
    await phone.passTo('jonas')
    await stage.pass(minute)
    phone.phone.delay = undefined
    await phone.passTo('nora')
    await stage.pass(15 * minute)
    const families = stage.server.store.all('caregivers').filter(({ role }) => role === 9)
    stage.check('Nora has all three', families.length === 3)
    stage.check(
      'Jonas has none',
      families.every(({ familyId }) => familyId === 'nora'),
    )
  },

  async 'more text than Android can read at once steps aside, with a photo, and all comes back'(
    stage,
  ) {
    const { phone } = await withTablet(stage)
    await phone.goOffline()
    const remark = 'slept '.repeat(10_000)
    const ids = Array.from({ length: 40 }, (_, place) => `bottle ${place}`)
    for (const id of ids) {
      await phone.does((app) => app.saveEntry({ ...bottle(stage), id, remark }))
    }
    const withPhoto = { ...bottle(stage), picture: 'new' }
    await phone.does((app) => app.saveEntry(withPhoto, photo('new')))
    await leaveOffline(stage, phone)
    await phone.passTo('jonas')
    await phone.passTo('nora')
    await stage.pass(30 * minute)
    const { store } = stage.server
    const hasArrived = (id: string) => store.get('trackings', id)?.remark === remark
    stage.check('all entries have arrived', ids.every(hasArrived))
    stage.check('the photo has arrived', store.has('pictures', 'new'))
  },

  async 'an amount is entered for a session that the pump has yet to tell; Jonas has the phone meanwhile'(
    stage,
  ) {
    const phone = await stage.phone('nora')
    const { calyra, bluetooth } = await pumpInSession(stage, phone, 90)
    calyra.leaveRange()
    calyra.end()
    await phone.passTo('jonas')
    await phone.passTo('nora')
    await phone.does((app) => app.listPumps())
    calyra.comeBack()
    await stage.pass(minute)
    const [session] = stage.server.store.all('trackings')
    await stage.allShow('trackings', session?.id ?? 'the session', { amountTotal: 90 })
    bluetooth.kill()
  },

  async 'an account is deleted on the phone where Jonas has left unsent records'(stage) {
    const { nora, jonas } = await withBottle(stage)
    await jonas.goOffline()
    await jonas.does((app) => app.editEntry('bottle', { note: 'slept after it' }))
    const second = { ...bottle(stage), id: 'second', picture: 'new' }
    await jonas.does((app) => app.saveEntry(second, photo('new')))
    await leaveOffline(stage, jonas)
    await jonas.passTo('leyla')
    await jonas.does((app) => app.deleteAccount())
    stage.check('she is signed out', !jonas.app.isSignedIn())
    await jonas.passTo('jonas')
    await stage.allShow('trackings', 'bottle', { remark: 'slept after it' })
    await stage.allShow('trackings', 'second', { memberId: 'jonas' })
    stage.check('the photo has arrived', stage.server.store.has('pictures', 'new'))
    stage.check('Nora sees it', (await nora.read('Tracking', { id: 'second' })).length === 1)
  },

  async 'milk that was added offline waits for its owner'(stage) {
    const { phone } = await withTablet(stage)
    await phone.goOffline()
    await phone.does((app) => app.addMilk(bag(stage)))
    await leaveOffline(stage, phone)
    await phone.passTo('jonas')
    stage.check('it is not sent as his', !stage.server.store.has('milkContainers', 'bag'))
    await phone.passTo('nora')
    await stage.allShow('milkContainers', 'bag', { amount: 100 })
  },
} satisfies Record<string, (stage: Stage) => Promise<void>>
