/** How much is drawn each second while a stopwatch runs: on its screen, and in the dashboard's banner. */
import { openScreen } from '../../e2e/phone'
import { type Bench, entries } from '../bench'
import { countDraws, printDraws } from '../draws'

export async function measure({ phoneWith }: Bench): Promise<void> {
  const phone = await phoneWith(entries(20))
  await countDraws(phone)
  await openScreen(phone, { route: 'BreastFeedingScreen', params: { isLeftPress: true } })
  await printDraws('stopwatch on its screen', phone)
  await phone.keyboard.press('Escape')
  await phone.getByText('MY BABY').waitFor()
  await printDraws('stopwatch in the banner', phone)
}
