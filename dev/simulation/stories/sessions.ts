/** What is being timed or typed keeps the baby with which it began. */
import { babyCalled, bottle, withTablet } from './props'
import { minute, type Stage } from './stage'

/** The feed that has been timed is on the server, and is Ida's. */
async function isOfIda(stage: Stage) {
  const [feed] = stage.server.store.all('trackings')
  await stage.allShow('trackings', feed?.id ?? 'the feed', {
    babyId: babyCalled(stage, 'Ida').id,
  })
}

export const sessionStories = {
  async 'a feed is timed for Ida; Theo is chosen meanwhile'(stage) {
    const nora = await stage.phone('nora')
    await nora.does((app) => app.startFeed())
    await stage.pass(5 * minute)
    await nora.does((app) => app.switchBaby(babyCalled(stage, 'Theo').id))
    await nora.does((app) => app.saveFeed())
    await isOfIda(stage)
  },

  async 'a feed is timed for Ida; the tablet looks at Theo meanwhile'(stage) {
    const { phone, tablet } = await withTablet(stage)
    await phone.does((app) => app.startFeed())
    await tablet.does((app) => app.switchBaby(babyCalled(stage, 'Theo').id))
    await stage.pass(minute)
    await phone.look()
    await phone.does((app) => app.saveFeed())
    await isOfIda(stage)
  },

  async "a bottle's form is open for Ida; the tablet looks at Theo meanwhile"(stage) {
    const { phone, tablet } = await withTablet(stage)
    const form = await phone.does((app) => app.openForm())
    await tablet.does((app) => app.switchBaby(babyCalled(stage, 'Theo').id))
    await stage.pass(minute)
    await phone.look()
    const { babyId, ...entered } = bottle(stage)
    await phone.does(() => form.save(entered))
    await stage.allShow('trackings', 'bottle', { babyId })
  },

  async 'a feed is timed for Ida, and she is deleted meanwhile: it is no feed of Theo'(stage) {
    const { phone, tablet } = await withTablet(stage)
    await phone.does((app) => app.startFeed())
    await stage.pass(5 * minute)
    const { id } = babyCalled(stage, 'Ida')
    await tablet.does((app) => app.deleteBaby(id))
    await phone.look()
    const isSaved = await phone.does((app) => app.saveFeed())
    stage.check('the user is asked whose feed it was', !isSaved && phone.app.isTiming())
    stage.check('nobody has the feed yet', stage.server.store.all('trackings').length === 0)
  },
} satisfies Record<string, (stage: Stage) => Promise<void>>
