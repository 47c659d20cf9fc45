import { localTime } from '../../server/times'
import { type Entered } from '../screens/edits'

import { babyCalled, bottle, photo, withBottle, withTablet } from './props'
import { hour, minute, second, type Stage } from './stage'

/** What one can change of a bottle, and what the entry then says. */
const changes = {
  'a time': (stage) => {
    const time = localTime(stage.now() - hour)
    return [{ time }, { trackAt: time }]
  },
  'an amount': () => [{ amount: 90 }, { amountTotal: 90 }],
  'another baby': (stage) => {
    const babyId = babyCalled(stage, 'Theo').id
    return [{ babyId }, { babyId }]
  },
  'a photo': () => [{ photo: { id: 'new', uri: photo('new') } }, { picture: 'new' }],
} satisfies Record<string, (stage: Stage) => [Entered, object]>

const note = { note: 'spat half of it out' }
const noted = { remark: 'spat half of it out' }

const besideNote = Object.entries(changes).flatMap(([thing, change]) => [
  [
    `${thing} here, then a note there, on an app that was open before`,
    async (stage: Stage) => {
      const { nora, jonas } = await withBottle(stage)
      const [entered, expected] = change(stage)
      await jonas.does((app) => app.editEntry('bottle', entered))
      await nora.does((app) => app.editEntry('bottle', note))
      await stage.allShow('trackings', 'bottle', { ...expected, ...noted })
    },
  ],
  [
    `${thing} entered offline, a note there meanwhile`,
    async (stage: Stage) => {
      const { nora, jonas } = await withBottle(stage)
      const [entered, expected] = change(stage)
      await nora.goOffline()
      await nora.does((app) => app.editEntry('bottle', entered))
      await jonas.does((app) => app.editEntry('bottle', note))
      await nora.comeBack()
      await stage.allShow('trackings', 'bottle', { ...expected, ...noted })
    },
  ],
])

export const entryStories = {
  ...Object.fromEntries(besideNote),

  async 'a note whose reply is lost; the amount there; the app is opened in the evening'(stage) {
    const { nora, jonas } = await withBottle(stage)
    stage.server.faults.add({ matching: 'POST /api/rest/tracking\n', reply: 'lose', times: 1 })
    await nora.does((app) => app.editEntry('bottle', note))
    nora.kill()
    await stage.pass(hour)
    await jonas.look()
    await jonas.does((app) => app.editEntry('bottle', { amount: 90 }))
    await stage.pass(8 * hour)
    await nora.look()
    await stage.allShow('trackings', 'bottle', { amountTotal: 90, ...noted })
  },

  async 'an app that ends as it saves a note; the amount there; the next start'(stage) {
    const { nora, jonas } = await withBottle(stage)
    void nora.app.editEntry('bottle', note)
    const isNoted = () => stage.server.store.get('trackings', 'bottle')?.remark === noted.remark
    for (let waited = 0; waited < 100 && !isNoted(); waited += 1) await stage.pass(50)
    nora.kill()
    await stage.pass(hour)
    await jonas.look()
    await jonas.does((app) => app.editEntry('bottle', { amount: 90 }))
    await nora.look()
    await stage.allShow('trackings', 'bottle', { amountTotal: 90, ...noted })
  },

  async 'a note here and a later one there: the later stays'(stage) {
    const { nora, jonas } = await withBottle(stage)
    await jonas.does((app) => app.editEntry('bottle', { note: 'drank it all' }))
    await nora.does((app) => app.editEntry('bottle', note))
    await stage.allShow('trackings', 'bottle', noted)
  },

  async 'the left side of a feed here and the right side there add up'(stage) {
    const feed = { trackingType: 1, durationLeft: 300, durationRight: 300, durationTotal: 600 }
    const { nora, jonas } = await withBottle(stage, { ...feed, amountTotal: 0, feedType: 0 })
    await jonas.does((app) => app.editEntry('bottle', { left: 360 }))
    await nora.does((app) => app.editEntry('bottle', { right: 60 }))
    const sides = { durationLeft: 360, durationRight: 60, durationTotal: 420 }
    await stage.allShow('trackings', 'bottle', sides)
  },

  async 'an entry is deleted here, and corrected there on an app that was open before'(stage) {
    const { nora, jonas } = await withBottle(stage)
    await jonas.does((app) => app.read('Tracking').then(([entry]) => entry && app.swipeAway(entry)))
    await nora.does((app) => app.editEntry('bottle', note))
    await stage.isGone('trackings', 'bottle')
  },

  async 'the outbox asks for an entry with a new note; its amount is changed before the answer'(
    stage,
  ) {
    const { nora, jonas } = await withBottle(stage)
    await nora.goOffline()
    await nora.does((app) => app.editEntry('bottle', note))
    const picture = { id: 'new', uri: photo('new') }
    await jonas.does((app) => app.editEntry('bottle', { photo: picture }))
    nora.phone.delay = ({ url }) => (url.includes('rest/tracking?') ? 5 * second : undefined)
    nora.phone.connect(true)
    await stage.pass(4 * second)
    await nora.does((app) => app.editEntry('bottle', { amount: 90 }))
    nora.phone.delay = undefined
    await stage.allShow('trackings', 'bottle', { ...noted, amountTotal: 90, picture: 'new' })
  },

  async 'an amount is changed, the line breaks before the reply, and it is changed back'(stage) {
    const { nora } = await withBottle(stage)
    void nora.app.editEntry('bottle', { amount: 90 })
    const isChanged = () => stage.server.store.get('trackings', 'bottle')?.amountTotal === 90
    for (let waited = 0; waited < 100 && !isChanged(); waited += 1) await stage.pass(50)
    await nora.goOffline()
    await stage.pass(minute)
    await nora.does((app) => app.editEntry('bottle', { amount: 60 }))
    await nora.comeBack()
    await stage.allShow('trackings', 'bottle', { amountTotal: 60 })
  },

  async 'the watch offers its naps to the tablet too, after one got a note and one was deleted'(
    stage,
  ) {
    const { phone, tablet } = await withTablet(stage)
    const naps = ['noted', 'deleted'].map((message_id) => {
      const data = { message_id, created_date: stage.now(), total_time: 600 }
      return { type: 'sleep', data } as const
    })
    await phone.does((app) => app.takeFromWatch(naps))
    await phone.does((app) => app.editEntry('noted', note))
    const [nap] = await phone.read('Tracking', { id: 'deleted' })
    await phone.does((app) => nap && app.swipeAway(nap))
    await tablet.does((app) => app.takeFromWatch(naps))
    await stage.allShow('trackings', 'noted', noted)
    await stage.isGone('trackings', 'deleted')
  },

  async 'one of many entries is corrected while the outbox sends them'(stage) {
    const nora = await stage.phone('nora')
    const ids = Array.from({ length: 120 }, (_, place) => `bottle ${place}`)
    await nora.goOffline()
    for (const id of ids) await nora.does((app) => app.saveEntry({ ...bottle(stage), id }))
    nora.phone.connect(true)
    const { store } = stage.server
    for (let waited = 0; waited < 600 && !store.has('trackings', ids[0] ?? ''); waited += 1) {
      await stage.pass(100)
    }
    const last = ids.findLast((id) => !store.has('trackings', id)) ?? ''
    await nora.does((app) => app.editEntry(last, { amount: 90 }))
    await stage.pass(minute)
    await stage.allShow('trackings', last, { amountTotal: 90 })
  },

  async 'the app ends before the watch hears that its entry is saved; Jonas has corrected it by then'(
    stage,
  ) {
    const [nora, jonas] = [await stage.phone('nora'), await stage.phone('jonas')]
    const sleep = {
      type: 'sleep',
      data: { message_id: 'from the watch', created_date: stage.now(), total_time: 600 },
    } as const
    void nora.app.takeFromWatch([sleep])
    while (!stage.server.store.has('trackings', 'from the watch')) await stage.pass(20)
    nora.kill()
    await jonas.look()
    await jonas.does((app) => app.editEntry('from the watch', { seconds: 1200 }))
    nora.phone.start()
    await stage.pass(second)
    await nora.does((app) => app.takeFromWatch([sleep]))
    await stage.allShow('trackings', 'from the watch', { durationTotal: 1200 })
  },
} satisfies Record<string, (stage: Stage) => Promise<void>>
