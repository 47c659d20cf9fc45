/** A phone in the browser, for the journeys, the benchmarks and `npm run look`. */
import { type Browser, type Locator, type Page } from '@playwright/test'

import type { Permission } from '#/platform/permissions/types'

import { addressOf, type Opening, outcomeAttribute, reopenEvent } from '../dev/address/opening'

export interface PhoneOptions {
  /** The phone's language and region: "de-DE". */
  locale?: string
  colorScheme?: 'light' | 'dark'
  viewport?: { width: number; height: number }
  fontScale?: number
  os?: 'android' | 'ios'
  hasTouch?: boolean
  /** The dashboard's rating question is still open. Other phones have answered it. */
  asksForRating?: boolean
  /** For a journey that uses `phone.clock`. Taken over later, the page's clock shows 1970 for a moment. */
  setsClock?: boolean
}

/** What every screen has to stand: long words, the smallest phone, the largest font. */
export const crampedPhone = {
  locale: 'de-DE',
  viewport: { width: 320, height: 568 },
  fontScale: 2,
} satisfies PhoneOptions

/** By language: between them the two have every difficulty that a screen must cope with. */
export const hardLooks = {
  de: { ...crampedPhone, colorScheme: 'light' },
  ar: { locale: 'ar-SA', viewport: crampedPhone.viewport, colorScheme: 'dark' },
} satisfies Record<string, PhoneOptions>

/** Permissions that the app asks for at its start: no journey is about them. */
const granted: Permission[] = [
  'bluetoothScan',
  'bluetoothConnect',
  'bluetoothAdvertise',
  'bluetoothPeripheral',
  'notifications',
]

/** A browser with nothing stored that shows nothing yet. */
export async function newPhone(
  browser: Browser,
  address: string,
  {
    locale,
    colorScheme,
    hasTouch,
    asksForRating,
    setsClock,
    viewport = { width: 390, height: 844 },
  }: PhoneOptions = {},
): Promise<Page> {
  const phone = await browser.newPage({
    baseURL: address,
    viewport,
    hasTouch,
    ...(locale && { locale }),
    ...(colorScheme && { colorScheme }),
    // Nothing moves away from a finger that a journey has put on it.
    reducedMotion: 'reduce',
  })
  if (setsClock) await phone.clock.install()
  await phone.addInitScript((names) => {
    // The frame of a web view has no storage.
    if (window.origin === 'null') return
    for (const name of names) localStorage.setItem(`permission:${name}`, 'granted')
  }, granted)
  // The sample baby is two weeks old, which is the day on which a questionnaire is offered.
  await phone.addInitScript(() => {
    if (window.origin !== 'null') localStorage['kv:bca_popup_notif'] ??= 'false'
  })
  if (!asksForRating) {
    await phone.addInitScript(() => {
      if (window.origin !== 'null') localStorage['kv:ShowFeedback'] ??= 'false'
    })
  }
  // The browser without a window goes offline without the event that the app listens for.
  await phone.addInitScript(`
    for (const change of ['online', 'offline']) {
      addEventListener(change, () => navigator.connection?.dispatchEvent(new Event('change')))
    }`)
  // Otherwise the app would start a second time to mirror itself.
  if (locale?.startsWith('ar')) {
    await phone.addInitScript(() => {
      if (window.origin !== 'null') localStorage.layoutDirection ??= 'rtl'
    })
  }
  return phone
}

/** The parts of the address that say what kind of phone this is. */
export function phoneQuery({ fontScale, os }: PhoneOptions): Record<string, string> {
  return { ...(fontScale && { text: String(fontScale) }), ...(os && { os }) }
}

/** Starts the app anew at a route. Whoever is signed in stays so unless an account is named. */
export async function openScreen(phone: Page, opening: Opening, options: PhoneOptions = {}) {
  await phone.goto(addressOf(opening, phoneQuery(options)))
  await opened(phone)
  // A journey may go offline at once, and the stored files need their worker.
  await phone.evaluate(async () => {
    await navigator.serviceWorker.register('/localFiles.js')
    await navigator.serviceWorker.ready
  })
}

/** Takes a phone that `openScreen` has started to another route of its stack, in a fraction of the time. */
export async function goTo(phone: Page, opening: Omit<Opening, 'account'>) {
  await phone.evaluate(
    ({ type, detail }) => window.dispatchEvent(new CustomEvent(type, { detail })),
    { type: reopenEvent, detail: addressOf(opening) },
  )
  await opened(phone)
}

/** The start of a phone takes longer than a screen's check, so stops that name the same phone share it. */
export function toursOf<Stop>(stops: Stop[], phoneOf: (stop: Stop) => unknown, longest: number) {
  const tours: [Stop, ...Stop[]][] = []
  for (const stop of stops) {
    const tour = tours.findLast(([first]) => phoneOf(first) === phoneOf(stop))
    if (tour && tour.length < longest) tour.push(stop)
    else tours.push([stop])
  }
  return tours
}

async function opened(phone: Page) {
  const page = phone.locator(`html[${outcomeAttribute}]`)
  const error = await page.getAttribute(outcomeAttribute, { timeout: 60_000 })
  if (error) throw new Error(error)
}

/**
 * Lets time stand still two hours ago, between its jumps, so that a journey knows every count. To the app
 * time has passed, and not only its clock been set: the one that nobody can set jumps too.
 */
export async function stopClock(phone: Page) {
  const start = Math.floor(Date.now() / 1000) * 1000 - 2 * 3_600_000
  const timeIs = (milliseconds: number) => phone.clock.setFixedTime(start + milliseconds)
  await timeIs(0)
  // The app's ticks must never find that only one of the two clocks has jumped.
  const followClock = (from: number) => {
    performance.now = () => Date.now() - from
  }
  await phone.addInitScript(followClock, start)
  await phone.evaluate(followClock, start)
  return { start, timeIs }
}

/** Lets a paused clock run until something shows, and no longer, however slow the machine is. */
export async function runUntilShown(phone: Page, view: Locator) {
  while (!(await view.isVisible())) {
    await phone.clock.runFor(10)
    await phone.waitForTimeout(200)
  }
}

export async function drag(phone: Page, from: [number, number], by: [number, number]) {
  await phone.mouse.move(...from)
  await phone.mouse.down()
  await phone.mouse.move(from[0] + by[0], from[1] + by[1], { steps: 8 })
  await phone.mouse.up()
}

/** Sends the user away from the app, or back to it. */
export async function setInFront(phone: Page, isInFront: boolean) {
  await phone.evaluate(
    (value) => {
      Object.defineProperty(document, 'visibilityState', { value, configurable: true })
      document.dispatchEvent(new Event('visibilitychange'))
    },
    isInFront ? 'visible' : 'hidden',
  )
}

/** The app hears nothing of its end, unlike one whose page is left. */
export async function killApp(phone: Page) {
  await phone.evaluate(() => {
    for (const type of ['visibilitychange', 'pagehide', 'beforeunload']) {
      window.addEventListener(type, (event) => event.stopImmediatePropagation(), true)
    }
  })
  await phone.reload()
}
