/** The command `npm run look`; without arguments it says how it is used. */
import { existsSync } from 'node:fs'
import { join, resolve } from 'node:path'

import { type Browser, chromium } from '@playwright/test'

import { findBrowser } from '../../e2e/browser'
import { LookingPhone } from './LookingPhone'
import { listFindings, saveSheet } from './report'
import { readRequest, type Request, type Screen } from './request'

/** A page lives for seconds: optimising its code and saving memory would double the processor's work. */
const forShortVisits = [
  '--max-opt=1',
  '--liftoff-only',
  '--single-threaded-gc',
  '--min-semi-space-size=64',
]

/** A group of the gallery whose states fill the screen stands for all of those that were asked for. */
async function pagesOf(
  screen: Screen,
  phone?: LookingPhone,
): Promise<(Screen & { title?: string })[]> {
  // `gallery:forms:full` asks for the states of `forms` with "full" in their title. They are
  // numbered before they are filtered, because the number is the place in the group's whole list:
  // of `Empty` and `Full` only `gallery:forms:1` remains. A group without such states is opened as
  // one page.
  const [kind, group = '', wanted = ''] = screen.name.split(':')
  if (kind !== 'gallery' || !phone) return [screen]
  const states = await phone.galleryStates(group)
  if (states.length === 0) return [{ ...screen, name: `gallery:${group}` }]
  return states
    .map((title, state) => ({ ...screen, name: `gallery:${group}:${state}`, title }))
    .filter(({ title }) => title.toLowerCase().includes(wanted.toLowerCase()))
}

async function lookAtScreens(browser: Browser, phones: LookingPhone[], request: Request) {
  const sheet = await browser.newPage()
  const timesShot = new Map<string, number>()

  async function shoot(name: string, title = '') {
    // The page of a whole group, a name without a second colon, is always shown in full.
    const isWhole = request.whole || /^gallery:[^:]*$/.test(name)
    const shots = await Promise.all(phones.map((phone) => phone.shoot(isWhole)))
    // A screen can be shot several times, and later pictures mustn't overwrite earlier ones:
    // `gallery:forms:1` gives `gallery-forms-1.png`, then `gallery-forms-1-2.png`.
    const count = (timesShot.get(name) ?? 0) + 1
    timesShot.set(name, count)
    const file = `${name.replace(/\W+/g, '-')}${count > 1 ? `-${count}` : ''}.png`
    const path = resolve(request.out, file)
    await saveSheet(sheet, shots, path)
    const lines = listFindings(shots)
    console.log([`${path} ${title}`, ...(lines.length ? lines : ['  nothing found'])].join('\n'))
  }

  async function onAll(work: (phone: LookingPhone) => Promise<void>) {
    // The phones work side by side, and all finish even if one fails. A failure sets the exit code
    // but doesn't end the run, so the remaining screens are still looked at.
    const outcomes = await Promise.all(phones.map((phone) => phone.attempt(work(phone))))
    if (outcomes.includes(false)) process.exitCode = 1
    return !outcomes.includes(false)
  }

  for (const asked of request.screens) {
    for (const screen of await pagesOf(asked, phones[0])) {
      let isOnTrack = await onAll((phone) => phone.open(screen))
      for (const step of screen.steps) {
        // After a failure the other steps are dropped, pictures in between included. The last
        // picture is taken all the same, and carries the error.
        if (!isOnTrack) break
        if (step.action === 'shot') await shoot(screen.name, screen.title)
        else isOnTrack = await onAll((phone) => phone.take(step))
      }
      await shoot(screen.name, screen.title)
    }
  }
}

async function main() {
  const request = readRequest(process.argv.slice(2))
  // Checked before the browser and the servers start, so a missing build is told at once.
  if (!existsSync(join(request.app, 'index.html'))) {
    throw new Error(`The app is not in ${request.app}. Build it: npm run build:web`)
  }
  const browser = await chromium.launch({
    executablePath: findBrowser(),
    args: ['--disable-gpu', `--js-flags=${forShortVisits.join(' ')}`],
  })
  const phones = await Promise.all(
    request.looks.map((look) => LookingPhone.start(browser, look, request)),
  )
  // The browser and the servers are closed after a failure too. The browser goes first, so that no
  // page is left asking a server that has gone.
  await lookAtScreens(browser, phones, request).finally(async () => {
    await browser.close()
    await Promise.all(phones.map((phone) => phone.close()))
  })
}

// Phones that fail to start never reach the `finally` above, so the process is ended outright,
// whatever is still open.
main().catch((error: Error) => {
  console.error(error.message)
  process.exit(1)
})
