/** A phone in one look. It has a server of its own, so that what it saves shows on no other. */
import { stripVTControlCharacters } from 'node:util'

import { type Browser, type Page } from '@playwright/test'

import { type Finding, findingsOf, onPageError, settle } from '../../e2e/findings'
import { newPhone, openScreen, phoneQuery } from '../../e2e/phone'
import { addressOf, isSignedOutRoute, type Opening } from '../address/opening'
import { allSamples } from '../server/screens/routeSamples'
import { type LocalServer, startServer } from '../server/server'
import { type Look, type Request, type Screen, type Step } from './request'
import { findTarget } from './target'

export interface Shot {
  look: string
  picture: Buffer
  findings: Finding[]
  /** What the page threw, and steps that could not be done. */
  errors: string[]
}

/** With `--whole` an endless list ends here. */
const tallestPhone = 3000

export class LookingPhone {
  /**
   * Filled by the page's own errors and by `attempt`, emptied by `shoot`, so each error is told
   * with one picture only.
   */
  private errors: string[] = []
  /**
   * The account that the page was last opened with, or undefined if it is signed out or its state
   * is uncertain.
   */
  private signedInAs?: string

  private constructor(
    private readonly page: Page,
    private readonly server: LocalServer,
    private readonly look: Look,
    private readonly request: Request,
  ) {
    onPageError(page, (message) => this.errors.push(message))
  }

  /**
   * The way to get a phone, as its server and its page take time to start. The profiles are
   * changed before the page exists, so no screen is ever loaded with the old language. For `ar-SA`
   * each mother gets the locale `ar` and the country `SA`; her other fields are kept.
   */
  static async start(browser: Browser, look: Look, request: Request) {
    const server = await startServer({ appFolder: request.app, sampleDays: request.days })
    // Articles come in the language of the profile, not of the phone.
    const [locale, country] = look.locale.split('-')
    for (const account of server.store.all('accounts')) {
      server.store.put('accounts', { ...account, mother: { ...account.mother, locale, country } })
    }
    return new LookingPhone(await newPhone(browser, server.address, look), server, look, request)
  }

  private get language() {
    return this.look.locale.slice(0, 2)
  }

  /**
   * A plain name is taken as a route and opened as `nora`. With `link:` the first sample whose
   * title contains the text wins, whatever its case, and its opening is made from this phone's own
   * store.
   */
  private openingFor({ name, params }: Screen): Opening {
    if (!name.startsWith('link:')) return { route: name, params, account: 'nora' }
    const wanted = name.slice('link:'.length).toLowerCase()
    const link = allSamples.find(({ title }) => title.toLowerCase().includes(wanted))
    if (!link) throw new Error(`No link of the development page has "${wanted}" in its title.`)
    return link.openingIn(this.server.store)
  }

  /**
   * Without a state this opens the group's own page. States come as text, so the first one, `'0'`,
   * isn't mistaken for a missing one.
   */
  private async openGallery(group: string, state?: string) {
    const address = addressOf(
      {},
      {
        gallery: group,
        ...(state && { state }),
        theme: this.look.colorScheme ?? 'light',
        language: this.language,
        ...phoneQuery(this.look),
      },
    )
    await this.page.goto(address)
    await this.page.getByTestId('page').waitFor()
  }

  /** The states that need a page of their own, as the group's page lists them. */
  async galleryStates(group: string): Promise<string[]> {
    await this.openGallery(group)
    return this.page.getByTestId('state-link').allTextContents()
  }

  /**
   * Faults and the lost connection of the screen before are undone first, or its steps would reach
   * into this one.
   */
  async open(screen: Screen) {
    this.server.faults.clear()
    await this.page.context().setOffline(false)
    const [kind, group = '', state] = screen.name.split(':')
    if (kind === 'gallery') {
      await this.openGallery(group, state)
    } else {
      const opening = this.openingFor(screen)
      const asked = this.request.account ?? opening.account
      const account = asked === 'none' ? undefined : asked
      const staysInside = !isSignedOutRoute(opening.route)
      const isSignedIn = staysInside && account === this.signedInAs
      // Forgotten until the screen has opened: if that fails, the next screen signs in afresh. Two
      // routes in a row as `nora` pass the account once; with a signed-out route between them it
      // is passed again.
      this.signedInAs = undefined
      await openScreen(
        this.page,
        { ...opening, account: isSignedIn ? undefined : account },
        this.look,
      )
      if (staysInside) this.signedInAs = account
    }
    await settle(this.page)
  }

  /**
   * Does one step and waits for the page to settle, so that the next one meets a finished screen.
   * `shot` isn't handled here, as the caller takes the pictures.
   */
  async take({ action, value }: Step) {
    const { page, language } = this
    const timeout = 20_000
    if (action === 'press') {
      await (await findTarget(page, value, language, 'button')).click({ timeout })
    } else if (action === 'type') {
      // Split at the last `=`, because a target can contain one itself: `css=#name=Ada` types
      // `Ada` into `css=#name`. The typed text can't contain any.
      const end = value.lastIndexOf('=')
      const field = await findTarget(page, value.slice(0, end), language, 'field')
      await field.fill(value.slice(end + 1), { timeout })
    } else if (action === 'wait') await page.waitForTimeout(Number(value))
    else if (action === 'offline') await page.context().setOffline(true)
    else if (action === 'fault') this.server.faults.add(JSON.parse(value))
    await settle(page)
  }

  /** Keeps the error for the next picture, which shows where the phone got stuck. */
  async attempt(work: Promise<void>): Promise<boolean> {
    // Resolves to false instead of rejecting, so a caller that waits for several phones at once
    // hears from each of them.
    try {
      await work
      return true
    } catch (error) {
      const [summary = '', ...log] = stripVTControlCharacters(String(error)).split('\n')
      // Why a press never happened is further down, in the test tool's log.
      const reason = log.findLast((line) => /intercepts pointer|element is not/.test(line))
      this.errors.push(reason ? `${summary} ${reason.trim().slice(0, 200)}` : summary)
      return false
    }
  }

  /** How many pixels of the longest scrolling area are out of view. */
  private hiddenHeight() {
    // Runs inside the page, where nothing of this class can be reached. The 0 is the answer when
    // no area scrolls.
    return this.page.evaluate(() => {
      const scrolling = [...document.querySelectorAll('div')].filter((view) =>
        /auto|scroll/.test(getComputedStyle(view).overflowY),
      )
      return Math.max(0, ...scrolling.map((view) => view.scrollHeight - view.clientHeight))
    })
  }

  private async picture(isWhole: boolean): Promise<Buffer> {
    const { page } = this
    const size = page.viewportSize()
    const hidden = isWhole ? await this.hiddenHeight() : 0
    if (!size || hidden === 0) return page.screenshot()
    // With a viewport of 800 and 1500 pixels hidden the page grows to 2300; with 5000 hidden it
    // stops at 3000. The old size is put back afterwards, since further steps may follow this
    // picture.
    await page.setViewportSize({ ...size, height: Math.min(size.height + hidden, tallestPhone) })
    await settle(page)
    const picture = await page.screenshot()
    await page.setViewportSize(size)
    return picture
  }

  async shoot(isWhole: boolean): Promise<Shot> {
    // The findings are gathered before the picture, which may change the page's size. The errors
    // come last, so those thrown during the picture are included.
    const findings = await findingsOf(this.page)
    const picture = await this.picture(isWhole)
    return { look: this.look.name, picture, findings, errors: this.errors.splice(0) }
  }

  /**
   * Ends the server only; the page goes with the browser, which the caller closes.
   */
  close() {
    return this.server.close()
  }
}
