import { type View } from '../native/Views'
import { type Phone } from '../Phone'
import { goHome, open, viewsOf } from './routes'

const types = ['Breastfeeding', 'Pumping', 'Bottle', 'Nappy', 'Sleep', 'Weight', 'Growth']

/** The statistics open as a list, so no route draws a chart by itself. */
export async function showCharts(phone: Phone): Promise<void> {
  await goHome(phone)
  open(phone, 'StatsScreen')
  await phone.press('Dashboard')
  await phone.press('Pumping Trackings')
  // A week has entries at any time of the day.
  await phone.press('1 day')
  const isBarOrPoint = ({ props }: View) => props.role === 'img' && props.accessibilityLabel
  for (const type of types) {
    await phone.press(`${type} Trackings`)
    await phone.until(`the chart of ${type}`, () =>
      viewsOf(phone, 'StatsScreen').some(isBarOrPoint),
    )
  }
}
