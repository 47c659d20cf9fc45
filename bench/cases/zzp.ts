import { writeFileSync } from 'node:fs'
import { type Bench, entries, timeStart } from '../bench'
export async function measure({ phoneWith }: Bench): Promise<void> {
  const phone = await phoneWith(entries(20))
  const cdp = await phone.context().newCDPSession(phone)
  await cdp.send('Profiler.enable')
  await cdp.send('Profiler.setSamplingInterval', { interval: 100 })
  const out = []
  for (let r = 0; r < 9; r++) {
    await timeStart(phone, { start: { shows: '1 hour ago' } })
    const pair = []
    for (let k = 0; k < 2; k++) {
      await cdp.send('Profiler.start')
      await phone.evaluate(
        `(async()=>{const f=t=>document.evaluate('//body//*[text()="'+t+'"]',document,null,9).singleNodeValue; f('SWITCH').click(); await new Promise(requestAnimationFrame); await scheduler.postTask(()=>{}, {priority:'user-blocking'})})()`,
      )
      pair.push((await cdp.send('Profiler.stop')).profile)
      await phone.waitForTimeout(400)
      await phone.getByText('CANCEL').click()
      await phone.waitForTimeout(500)
    }
    if (r > 2) out.push(pair)
  }
  writeFileSync('/tmp/w/prof.json', JSON.stringify(out))
}
