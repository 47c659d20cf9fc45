/** The start stays as fast with a hundred screens as with three only if it runs none that it doesn't show. */
import { readdirSync } from 'node:fs'
import { parse } from 'node:path'

import { expect, type Page, test } from './app'

const ownFiles = readdirSync('App', { recursive: true }).map((file) => parse(String(file)).name)

/** The screens whose files run during `work`, by the browser's own record of what it ran. */
async function screensRunBy(phone: Page, work: () => Promise<void>): Promise<string[]> {
  await phone.coverage.startJSCoverage()
  await work()
  const scripts = await phone.coverage.stopJSCoverage()
  return scripts.flatMap(({ source = '', functions }) =>
    functions.flatMap(({ ranges: [whole] }) => {
      // The bundler wraps each file in a function that it hands to `__d`.
      if (!whole?.count || !source.endsWith('__d(', whole.startOffset)) return []
      const file = source.slice(whole.startOffset, whole.endOffset)
      const name = /\.(\w+Screen)=function/.exec(file)?.[1]
      return name && ownFiles.includes(name) ? name : []
    }),
  )
}

test('the start runs the code of no screen but those that it shows', async ({ openPhone }) => {
  const phone = await openPhone('Nora')
  const atStart = await screensRunBy(phone, async () => {
    await phone.reload()
    await expect(phone.getByText('MY BABY')).toBeVisible()
  })
  expect(atStart.sort()).toEqual(['MyBabyScreen'])
})
