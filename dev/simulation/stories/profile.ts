import { babyCalled, withTablet } from './props'
import { day, minute, type Stage } from './stage'

const newName = { name: 'Nora B.' }

export const profileStories = {
  async 'a new name here, then the units there'(stage) {
    const { phone, tablet } = await withTablet(stage)
    await phone.does((app) => app.openProfile())
    await phone.does((app) => app.changeOwnPage(newName))
    await tablet.does((app) => app.chooseUnits('imperial'))
    await stage.profileShows('nora', { ...newName, units: 'imperial' })
  },

  async 'the units are changed, then another baby is chosen'(stage) {
    const { phone } = await withTablet(stage)
    await phone.does((app) => app.chooseUnits('imperial'))
    await phone.does((app) => app.switchBaby(babyCalled(stage, 'Theo').id))
    await stage.pass(minute)
    const [profile] = await phone.read('UserMotherProfile')
    stage.check('the phone keeps the new units', profile?.mother?.units === 'imperial')
  },

  async 'the newsletter is cancelled there, then the units here'(stage) {
    const { phone, tablet } = await withSubscription(stage)
    await tablet.does((app) => app.openProfile())
    await tablet.does((app) => app.subscribe(false))
    await phone.does((app) => app.chooseUnits('imperial'))
    await stage.profileShows('nora', { isOptedInForEmail: false, units: 'imperial' })
  },

  async 'a name is entered offline, the newsletter cancelled there meanwhile'(stage) {
    const { phone, tablet } = await withSubscription(stage)
    await phone.goOffline()
    await phone.does((app) => app.changeOwnPage(newName))
    await tablet.does((app) => app.openProfile())
    await tablet.does((app) => app.subscribe(false))
    await phone.comeBack()
    await stage.profileShows('nora', { isOptedInForEmail: false, ...newName })
  },

  async 'the return to work is entered offline, the name there meanwhile'(stage) {
    const { phone, tablet } = await withTablet(stage)
    const plan = { backToWorkDate: '2027-01-04', backToWorkStatus: 1 }
    await phone.goOffline()
    await phone.does((app) => app.changeOwnPage(plan))
    await tablet.does((app) => app.changeOwnPage(newName))
    await phone.comeBack()
    await stage.profileShows('nora', { ...plan, ...newName })
  },

  async 'a name waits on a phone that Jonas uses for a week; the units there meanwhile'(stage) {
    const { phone, tablet } = await withTablet(stage)
    const endStorm = stage.setWeather({ gateway: 100 })
    await phone.does((app) => app.changeOwnPage(newName).catch(() => false))
    endStorm()
    await phone.passTo('jonas')
    await tablet.does((app) => app.chooseUnits('imperial'))
    await stage.pass(7 * day)
    await phone.passTo('nora')
    await stage.profileShows('nora', { ...newName, units: 'imperial' })
  },
} satisfies Record<string, (stage: Stage) => Promise<void>>

/** She has subscribed to the newsletter, and both phones know it. */
async function withSubscription(stage: Stage) {
  const { phone, tablet } = await withTablet(stage)
  await phone.does((app) => app.openProfile())
  await phone.does((app) => app.subscribe(true))
  for (const holder of [phone, tablet]) await holder.does((app) => app.openProfile())
  await stage.pass(minute)
  return { phone, tablet }
}
