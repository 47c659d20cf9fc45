import { type App } from '../app'

import { bag, bottle, freezer, fridge, label, withBag, withPumpedBag, withTablet } from './props'
import { day, hour, type Stage } from './stage'

const amount = { amount: 80, unit: 'ml' }

const containerOf = ({ server }: Stage) => server.store.get('milkContainers', 'bag')

export const milkStories = {
  async 'a bag is thawed here, and its amount corrected there on a list that was open before'(
    stage,
  ) {
    const { nora, jonas } = await withBag(stage)
    await jonas.does((app) => app.moveMilk('bag', fridge))
    const thawed = { location: fridge, expireAt: containerOf(stage)?.expireAt }
    await nora.does((app) => app.correctMilk({ ...bag(stage), ...amount }))
    await stage.allShow('milkContainers', 'bag', { ...thawed, ...amount })
  },

  async 'a bag is thawed here, and thawed again there the next day: it expires as first said'(
    stage,
  ) {
    const { nora, jonas } = await withBag(stage)
    await jonas.does((app) => app.moveMilk('bag', fridge))
    const { location, expireAt, movedAt } = containerOf(stage) ?? {}
    await stage.pass(20 * hour)
    await nora.does((app) => app.moveMilk('bag', fridge))
    await stage.allShow('milkContainers', 'bag', { location, expireAt, movedAt })
  },

  async 'a bag is thawed offline, and thawed there before the phone is back'(stage) {
    const { nora, jonas } = await withBag(stage)
    await nora.goOffline()
    await nora.does((app) => app.moveMilk('bag', fridge))
    const [{ expireAt, movedAt } = { expireAt: '', movedAt: '' }] =
      await nora.read('VirtualFreezerSchema')
    await stage.pass(3 * hour)
    await jonas.does((app) => app.moveMilk('bag', fridge))
    await nora.comeBack()
    await stage.allShow('milkContainers', 'bag', { location: fridge, expireAt, movedAt })
  },

  async 'milk is frozen and thawed here, and frozen there on a list that was open before'(stage) {
    const { nora, jonas } = await withBag(stage, fridge)
    await jonas.does((app) => app.moveMilk('bag', freezer))
    await stage.pass(12 * hour)
    await jonas.does((app) => app.moveMilk('bag', fridge))
    const thawed = { location: fridge, expireAt: containerOf(stage)?.expireAt }
    await stage.pass(10 * hour)
    await nora.does((app) => app.moveMilk('bag', freezer))
    await stage.allShow('milkContainers', 'bag', thawed)
  },

  async 'a bag is thawed offline, its amount corrected there meanwhile'(stage) {
    const { nora, jonas } = await withBag(stage)
    await nora.goOffline()
    await nora.does((app) => app.moveMilk('bag', fridge))
    await jonas.does((app) => app.correctMilk({ ...bag(stage), ...amount }))
    await nora.comeBack()
    await stage.allShow('milkContainers', 'bag', { location: fridge, ...amount })
  },

  async 'a bag is moved offline, and thrown away there meanwhile'(stage) {
    const { nora, jonas } = await withBag(stage)
    await nora.goOffline()
    await nora.does((app) => app.moveMilk('bag', fridge))
    await jonas.does((app) => app.deleteMilk('bag'))
    await nora.comeBack()
    await stage.isGone('milkContainers', 'bag')
  },

  async 'a bag is thrown away here, and thawed there on a list that was open before'(stage) {
    const { nora, jonas } = await withBag(stage)
    await jonas.does((app) => app.deleteMilk('bag'))
    await nora.does((app) => app.moveMilk('bag', fridge))
    await stage.isGone('milkContainers', 'bag')
  },

  async 'a bag is thawed here, and its amount changed there through its pumping entry'(stage) {
    const { nora, jonas } = await withPumpedBag(stage)
    await jonas.does((app) => app.moveMilk('bag', fridge))
    const thawed = { location: fridge, expireAt: containerOf(stage)?.expireAt }
    await nora.does((app) => app.editEntry('pumped', { amount: 80 }))
    await stage.allShow('milkContainers', 'bag', { ...thawed, ...amount })
    await stage.allShow('trackings', 'pumped', { amountTotal: 80 })
  },

  async 'the old copy of a bag inside its pumping entry changes nothing'(stage) {
    const { nora, jonas } = await withPumpedBag(stage)
    await jonas.does((app) => app.moveMilk('bag', fridge))
    const thawed = { location: fridge, expireAt: containerOf(stage)?.expireAt }
    await nora.does((app) => app.editEntry('pumped', { note: 'it hurts' }))
    await stage.allShow('milkContainers', 'bag', thawed)
  },

  async 'the old copy of a bag that was thrown away, inside its pumping entry, brings nothing back'(
    stage,
  ) {
    const { nora, jonas } = await withPumpedBag(stage)
    await jonas.does((app) => app.deleteMilk('bag'))
    await nora.does((app) => app.editEntry('pumped', { note: 'it hurts' }))
    await stage.isGone('milkContainers', 'bag')
  },

  async 'the milk of a session is stored offline, and on the tablet meanwhile: it is there once'(
    stage,
  ) {
    const { phone, tablet } = await withTablet(stage)
    const session = { ...bottle(stage), id: 'pumped', trackingType: 2, feedType: 0 }
    await phone.does((app) => app.saveEntry(session))
    for (const holder of [phone, tablet]) await holder.look()
    const store = (id: string) => (app: App) =>
      app.editEntry('pumped', { container: { id, label: { ...label, number: '8' } } })
    await phone.goOffline()
    await phone.does(store('second'))
    await tablet.does(store('first'))
    await phone.comeBack()
    await stage.allShow('milkContainers', 'first', { createdFrom: 'pumped' })
    await stage.isGone('milkContainers', 'second')
    const told = await phone.does((app) => app.hearOfRefusals())
    stage.check('she is told of the second bag', told.includes('VirtualFreezerSchema'))
  },

  async 'note and duration of a pumping entry here, then the amount of its bag there'(stage) {
    const { nora, jonas } = await withPumpedBag(stage)
    await nora.does((app) => app.editEntry('pumped', { note: 'it hurts' }))
    await nora.does((app) => app.editEntry('pumped', { seconds: 1500 }))
    const corrected = { ...bag(stage, freezer, 'pumped'), ...amount }
    await jonas.does((app) => app.correctMilk(corrected))
    await jonas.does((app) => app.correctSession(corrected))
    const expected = { remark: 'it hurts', durationTotal: 1500, amountTotal: 80 }
    await stage.allShow('trackings', 'pumped', expected)
  },

  async "a caregiver feeds the mother's bag, and a gateway answers its deletion with an error"(
    stage,
  ) {
    const { jonas } = await withBag(stage)
    stage.server.faults.add({ matching: 'DELETE ', reply: { status: 404 }, times: 1 })
    const [milk] = await jonas.read('VirtualFreezerSchema')
    if (!milk) throw new Error('No milk')
    const feed = {
      id: 'feed',
      trackAt: milk.trackAt,
      ...jonas.app.feedFrom(milk, { amount: milk.amount, unit: milk.unit }),
    }
    await jonas.does((app) => app.saveEntry(feed))
    await stage.pass(day)
    await stage.isGone('milkContainers', 'bag')
  },
} satisfies Record<string, (stage: Stage) => Promise<void>>
