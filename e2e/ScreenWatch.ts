/** Watches a phone from its start, and tells whether a route has opened as it should. */
import { type Page, type Request } from '@playwright/test'

import type { crashLog } from '#/platform/crashReports/index.web'

import { type Finding, findingsOf, isFault, onPageError, settle } from './findings'

interface Expected {
  route: string
  /** The screen is there to wait, so its spinner stays. */
  waits?: boolean
  /** Milliseconds that the screen has for loading. */
  patience?: number
}

/** A spinner in the browser. The bars that show progress have other bounds, or none. */
const spinner = '[role=progressbar][aria-valuemax="1"]'

/** A header's title keeps to its line, and may end in "…". Every other sample text has to show whole. */
const limitedTexts = '[role=heading]'

export class ScreenWatch {
  private readonly errors: string[] = []
  private readonly unansweredReads = new Set<Request>()

  constructor(private readonly phone: Page) {
    onPageError(phone, (message) => this.errors.push(message))
    phone.on('request', (request) => {
      const isRead = request.method() === 'GET' && request.resourceType() === 'xhr'
      if (isRead) this.unansweredReads.add(request)
    })
    phone.on('requestfinished', (request) => this.unansweredReads.delete(request))
    phone.on('requestfailed', (request) => this.unansweredReads.delete(request))
  }

  /** Waits for the screen to load. An error is told once, with the screen that is checked next. */
  async faultsOf({ route, waits = false, patience }: Expected): Promise<Finding[]> {
    const hasLoaded = await this.loads(waits, patience)
    const limited = await this.shown(limitedTexts).allInnerTexts()
    const isCutShort = ({ kind, what }: Finding) =>
      kind === 'limited lines' && !limited.some((text) => what === `"${text}"`)
    const faults = (await findingsOf(this.phone)).filter(
      (found) => isFault(found) || isCutShort(found),
    )
    const add = (kind: Finding['kind'], what: string) => faults.push({ kind, what })

    if (!hasLoaded) add('still loading', [...this.unansweredReads].map((read) => read.url()).join())
    const inFront = await this.phone.evaluate(() => routeInFront())
    if (inFront !== route) add('other screen', inFront ?? 'none')
    const texts = await this.phone.locator('body').innerText()
    const isBlank = !texts.trim() && (await this.shown(`input, ${spinner}`).count()) === 0
    if (isBlank) add('blank', route)
    for (const text of await this.shown('[role=alert]').allInnerTexts()) {
      if (text) add('error shown', text)
    }
    for (const error of [...this.errors.splice(0), ...(await this.takeCrashReports())]) {
      add('page error', error)
    }
    return faults
  }

  /** False if a spinner stays or a read is never answered. */
  async loads(waits = false, patience = 45_000): Promise<boolean> {
    const end = performance.now() + patience
    do {
      await settle(this.phone)
      const spins = !waits && (await this.shown(spinner).count()) > 0
      if (!spins && this.unansweredReads.size === 0) return true
    } while (performance.now() < end)
    return false
  }

  private shown(selector: string) {
    return this.phone.locator(selector).filter({ visible: true })
  }

  /** What the app has caught and reported, such as the error that took a screen down. */
  private takeCrashReports(): Promise<string[]> {
    return this.phone.evaluate(() => {
      const { unsent, sent }: typeof crashLog = Reflect.get(globalThis, 'crashLog')
      return [...unsent.splice(0), ...sent.splice(0)].map(({ name, error }) => `${name}: ${error}`)
    })
  }
}
