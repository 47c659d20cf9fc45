/** How much is drawn each second while a linked pump of either family runs: on its screen, and in the banner. */
import { Pump } from '../../dev/pumps/Pump'
import { openScreen } from '../../e2e/phone'
import { type Bench, entries } from '../bench'
import { countDraws, printDraws } from '../draws'

export async function measure({ phoneWith }: Bench): Promise<void> {
  for (const key of ['CalyraPliva', 'Verdane'] as const) {
    const { pumpId, model } = new Pump(key)
    const phone = await phoneWith((store) => {
      entries(20)(store)
      store.put('pumps', { id: `nora ${pumpId}`, memberId: 'nora', pumpId, name: model.label })
    })
    await countDraws(phone)
    await openScreen(phone, {
      route: 'BreastFeedingPumpingScreen',
      params: { isFrom: 'bluetooth' },
    })
    await phone.request.post(`/dev/pumps/${key}/start`)
    await phone.getByText('80%').waitFor()
    await printDraws(`${model.label} on its screen`, phone)
    await phone.keyboard.press('Escape')
    await phone.getByText('MY BABY').waitFor()
    await printDraws(`${model.label} in the banner`, phone)
    await phone.request.post(`/dev/pumps/${key}/off`)
  }
}
