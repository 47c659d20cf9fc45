/** What a case starts from: phones that hold as many records as it likes, and timing inside their pages. */
import { join } from 'node:path'

import { type Browser, type Page } from '@playwright/test'

import { type LocalServer, startServer } from '../dev/server/server'
import { localTime } from '../dev/server/times'
import { signIn } from '../e2e/app'
import { newPhone, type PhoneOptions } from '../e2e/phone'

/** Texts are whole texts or labels, as the screen shows them. */
export interface Step {
  /** Milliseconds to let pass first. They don't count. */
  after?: number
  press?: string
  /** The step is over when this is drawn, */
  shows?: string
  /** and this no longer is. */
  hides?: string
}

declare global {
  var benchTimes: Promise<number[]>
}

/** Starts the app anew, takes the steps, and gives the milliseconds of each. The first counts from the start. */
export async function timeStart<const Name extends string>(
  phone: Page,
  steps: Record<Name, Step>,
): Promise<Record<Name, number>>
export async function timeStart(phone: Page, steps: Record<string, Step>) {
  // A page without the app: how long the app takes to end is no part of its start.
  await phone.goto('/metadata.json')
  await phone.evaluate(
    (json) => sessionStorage.setItem('benchSteps', json),
    JSON.stringify(Object.values(steps)),
  )
  await phone.goto('/', { waitUntil: 'commit' })
  const times = await phone.evaluate(() => benchTimes)
  // What this start still has to do must not slow down the next one that is timed.
  await phone.waitForLoadState('networkidle')
  return Object.fromEntries(Object.keys(steps).map((name, place) => [name, times[place]]))
}

type Store = LocalServer['store']

/** So many entries of Nora's baby Ida, one every 79 minutes up to now: nappies, unless `fieldsOf` says otherwise. */
export const entries =
  (count: number, fieldsOf = (number: number): object => ({ batchType: 1 + (number % 3) })) =>
  (store: Store) => {
    const babyId = store.all('babies').find(({ name }) => name === 'Ida')?.id
    for (let number = 0; number < count; number++) {
      const trackAt = localTime(Date.now() - (number + 1) * 79 * 60_000)
      store.put('trackings', {
        id: crypto.randomUUID(),
        babyId,
        memberId: 'nora',
        trackAt,
        createdAt: trackAt,
        trackingType: 4,
        confirmed: true,
        remark: '',
        ...fieldsOf(number),
      })
    }
  }

export function createBench(browser: Browser, appFolder: string) {
  const opened: { phone: Page; server: LocalServer }[] = []

  async function open(
    folder: string,
    fill?: (store: Store) => void,
    options?: PhoneOptions,
  ): Promise<Page> {
    const server = await startServer({ appFolder: folder, sampleDays: 0 })
    fill?.(server.store)
    const phone = await newPhone(browser, server.address, options)
    opened.push({ phone, server })
    await phone.addInitScript({ path: join(__dirname, 'stepsInPage.js') })
    await phone.goto('/')
    return phone
  }

  return {
    /** A phone on which nobody has signed in, with the app or with the one built into that folder. */
    newPhone: (folder = appFolder) => open(folder),

    /** As `newPhone`, set to that language and region: "ru-RU". */
    phoneIn: (locale: string) => open(appFolder, undefined, { locale }),

    /** Nora's phone, once it has downloaded the records that `fill` puts on its server. */
    async phoneWith(fill: (store: Store) => void): Promise<Page> {
      const phone = await open(appFolder, fill)
      // The first download ends with the contractions of all times.
      const downloaded = phone.waitForResponse(
        (reply) => /mother\/tracking/.test(reply.url()) && !/startDate=\d/.test(reply.url()),
        { timeout: 300_000 },
      )
      // The same entries in fewer pages: the server sorts all of them anew for each.
      await phone.route(/perPage=100\b/, (route) =>
        route.continue({ url: route.request().url().replace('perPage=100', 'perPage=5000') }),
      )
      await signIn(phone, 'Nora')
      await downloaded
      await phone.unrouteAll()
      return phone
    },

    async close() {
      for (const { phone, server } of opened) {
        await phone.close()
        await server.close()
      }
    },
  }
}

export type Bench = ReturnType<typeof createBench>
