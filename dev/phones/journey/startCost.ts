import { strict as assert } from 'node:assert'

import { type Phone } from '../Phone'

/** The app ends in the moment in which the network returns, of which it has stored nothing. */
async function endOffline(phone: Phone) {
  phone.setOnline(false)
  await phone.pass(500)
  phone.setOnline(true)
  phone.kill()
}

/** Counts what a start does before the dashboard shows: the phone's own measure of it, since it is exact. */
export async function countStart(phone: Phone): Promise<void> {
  await endOffline(phone)
  const { modules, bridge, views } = phone.app
  const firstDrawing = new Promise<{ texts: string; cost: string }>((resolve) => {
    views.onDrawn = () => {
      const texts = phone.texts()
      if (!texts.includes('Ida')) return
      views.onDrawn = undefined
      resolve({ texts, cost: `${modules.size} modules run and ${bridge.callCount} native calls` })
    }
  })
  phone.start()
  await phone.see('Ida')
  const { texts, cost } = await firstDrawing
  assert.doesNotMatch(texts, /You're offline!/)
  console.log(`A start on ${phone.os} until the dashboard is drawn: ${cost}.`)
}
