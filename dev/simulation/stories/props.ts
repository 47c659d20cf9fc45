/** What the stories are about, and the phones that know it already. */
import { newContainer } from '#/services/milk/containerRules'

import { Central } from '../../pumps/Central'
import { Pump } from '../../pumps/Pump'
import { localTime } from '../../server/times'

import { type Holder, minute, second, type Stage } from './stage'

export const photo = (text: string) =>
  `data:image/jpeg;base64,${Buffer.from([0xff, 0xd8, 0xff, 0xe0, ...Buffer.from(text)]).toString('base64')}`

export function babyCalled({ server }: Stage, name: string) {
  const baby = server.store.all('babies').find((each) => each.name === name)
  if (!baby) throw new Error(`No baby is called ${name}`)
  return baby
}

export const bottle = (stage: Stage) => ({
  id: 'bottle',
  babyId: babyCalled(stage, 'Ida').id,
  trackingType: 3,
  feedType: 1,
  amountTotal: 60,
  amountTotalUnit: 'ml',
  remark: '',
  trackAt: localTime(stage.now()),
  confirmed: true,
  quickTracking: false,
})

export const fridge = 1
export const freezer = 2

export const label = { containerType: 2, location: freezer, number: '7', tray: '1' }

export const bag = (stage: Stage, location = freezer, createdFrom = '') =>
  newContainer({
    id: 'bag',
    label: { ...label, location },
    amount: 100,
    unit: 'ml',
    trackAt: stage.now(),
    createdFrom,
  })

/** Nora and Jonas, whose phones both know a bottle that he gave. */
export async function withBottle(stage: Stage, changes: object = {}) {
  const [nora, jonas] = [await stage.phone('nora'), await stage.phone('jonas')]
  await jonas.does((app) => app.saveEntry({ ...bottle(stage), ...changes }))
  await nora.look()
  await stage.pass(minute)
  return { nora, jonas }
}

/** Nora and Jonas, whose phones both know a bag that she froze or put into the fridge. */
export async function withBag(stage: Stage, location = freezer) {
  const [nora, jonas] = [await stage.phone('nora'), await stage.phone('jonas')]
  await nora.does((app) => app.addMilk(bag(stage, location)))
  for (const holder of [nora, jonas]) await holder.look()
  await stage.pass(minute)
  return { nora, jonas }
}

/** As `withBag`, with the pumping session that filled it. */
export async function withPumpedBag(stage: Stage) {
  const [nora, jonas] = [await stage.phone('nora'), await stage.phone('jonas')]
  const session = {
    ...{ ...bottle(stage), id: 'pumped', trackingType: 2, feedType: 0, amountTotal: 100 },
    durationTotal: 900,
    savedMilk: true,
    container: () => bag(stage, freezer, 'pumped'),
  }
  await nora.does((app) => app.saveEntry(session))
  await stage.pass(2 * minute)
  for (const holder of [nora, jonas]) await holder.look()
  return { nora, jonas }
}

/** Nora's phone and her tablet. */
export async function withTablet(stage: Stage) {
  return { phone: await stage.phone('nora'), tablet: await stage.phone('tablet', 'nora') }
}

/** A pump that runs beside the phone for ten minutes so far, and the amount that was entered for that. */
export async function pumpInSession(stage: Stage, phone: Holder, amount: number) {
  const calyra = new Pump('CalyraPliva').switchOn()
  const bluetooth = new Central([calyra])
  await phone.does((app) => app.registerPump(calyra.pumpId, calyra.model.label))
  await phone.does((app) => app.startLink(bluetooth))
  await stage.pass(20 * second)
  calyra.start()
  await stage.pass(10 * second)
  calyra.pass(600)
  await phone.does((app) => app.enterAmount(amount))
  return { calyra, bluetooth }
}
