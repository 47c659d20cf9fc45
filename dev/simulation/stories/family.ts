/** Babies and caregivers. */
import { babyCalled, withTablet } from './props'
import { minute, second, type Stage } from './stage'

export const familyStories = {
  async "a baby's birthday here; her name there, on a page that was open before"(stage) {
    const { phone, tablet } = await withTablet(stage)
    const { id } = babyCalled(stage, 'Ida')
    const [opened] = await tablet.read('AddBaby', { babyId: id })
    if (!opened) throw new Error('No baby')
    await phone.does((app) => app.saveBabyPage(opened, { birthday: '2026-02-20' }))
    await tablet.does((app) => app.openBabies())
    await stage.pass(5 * second)
    await tablet.does((app) => app.saveBabyPage(opened, { name: 'Ida Marie' }))
    await stage.allShow('babies', id, { birthday: '2026-02-20', name: 'Ida Marie' })
  },

  async "a baby's weight is entered offline, her name there meanwhile"(stage) {
    const { phone, tablet } = await withTablet(stage)
    const { id } = babyCalled(stage, 'Ida')
    const [opened] = await phone.read('AddBaby', { babyId: id })
    if (!opened) throw new Error('No baby')
    await phone.goOffline()
    await phone.does((app) => app.saveBabyPage(opened, { weight: 3.4 }))
    await tablet.does((app) => app.saveBabyPage(opened, { name: 'Ida Marie' }))
    await phone.comeBack()
    const birthWeight = { unit: 'gram', quantity: 3400 }
    await stage.allShow('babies', id, { birthWeight, name: 'Ida Marie' })
  },

  async 'a birth is entered by the mother, then the sex in the growth chart of a caregiver'(stage) {
    const { id } = babyCalled(stage, 'Theo')
    const [jonas, nora] = [await stage.phone('jonas'), await stage.phone('nora')]
    await jonas.does((app) => app.switchBaby(id))
    await stage.pass(minute)
    const [opened] = await nora.read('AddBaby', { babyId: id })
    if (!opened) throw new Error('No baby')
    const birth = { birthday: '2026-03-01', weight: 3.4 }
    await nora.does((app) => app.saveBabyPage(opened, birth))
    await jonas.does((app) => app.chooseSex(1))
    const birthWeight = { unit: 'gram', quantity: 3400 }
    await stage.allShow('babies', id, { birthday: '2026-03-01', birthWeight, gender: 1 })
  },

  async "a caregiver's name there, her role on the phone that was offline"(stage) {
    const { phone, tablet } = await withTablet(stage)
    for (const holder of [phone, tablet]) await holder.does((app) => app.openCaregivers())
    const [leyla] = await phone.read('CaregiverSchema', { name: 'Leyla' })
    if (!leyla) throw new Error('No caregiver')
    await phone.goOffline()
    await phone.does((app) => app.changeCaregiver({ id: leyla.id, role: 3 }))
    await tablet.does((app) => app.changeCaregiver({ id: leyla.id, name: 'Leyla K.' }))
    await phone.comeBack()
    await stage.allShow('caregivers', leyla.id, { name: 'Leyla K.', role: 3 })
  },

  async 'a caregiver is removed there, and renamed here twice'(stage) {
    const { phone, tablet } = await withTablet(stage)
    for (const holder of [phone, tablet]) await holder.does((app) => app.openCaregivers())
    const [leyla] = await phone.read('CaregiverSchema', { name: 'Leyla' })
    if (!leyla) throw new Error('No caregiver')
    await tablet.does((app) => app.dismissCaregiver(leyla.id))
    for (const name of ['Leyla K.', 'Leyla Kaya']) {
      await phone.does((app) => app.changeCaregiver({ id: leyla.id, name }))
    }
    const { isDeleted } = stage.server.store.get('caregivers', leyla.id) ?? {}
    stage.check('she stays removed', isDeleted !== false)
  },
} satisfies Record<string, (stage: Stage) => Promise<void>>
