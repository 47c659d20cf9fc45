import { type Phone } from '../Phone'

/** Counts what a start does before the dashboard shows: the phone's own measure of it, since it is exact. */
export async function countStart(phone: Phone): Promise<void> {
  phone.kill()
  const { modules, bridge, views } = phone.app
  const cost = new Promise<string>((resolve) => {
    views.onDrawn = () => {
      if (!phone.texts().includes('Ida')) return
      views.onDrawn = undefined
      resolve(`${modules.size} modules run and ${bridge.callCount} native calls`)
    }
  })
  phone.start()
  await phone.see('Ida')
  console.log(`A start on ${phone.os} until the dashboard is drawn: ${await cost}.`)
}
