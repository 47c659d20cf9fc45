/**
 * What is wrong with the screen that a phone shows, for journeys and for `npm run look`:
 *
 *     expect(await faultsOf(phone)).toEqual([])
 */
import { AxeBuilder } from '@axe-core/playwright'
import { type Page } from '@playwright/test'

import english from '#/i18n/texts/en.json'

import { measureLayout } from './measureLayout'

export interface Finding {
  kind:
    | 'axe'
    | 'cut'
    | 'spills'
    | 'collides'
    | 'small target'
    | 'raw text'
    | 'page error'
    | 'other screen'
    | 'blank'
    | 'still loading'
    | 'error shown'
    // The rest is worth a look, and no fault.
    | 'axe, minor'
    | 'limited lines'
    | 'split word'
  what: string
}

const remarks: readonly Finding['kind'][] = ['axe, minor', 'limited lines', 'split word']

export const isFault = ({ kind }: Finding) => !remarks.includes(kind)

/** Rules for documents: an app has no landmarks, and no heading that a page begins with. */
const documentRules = ['region', 'landmark-one-main', 'page-has-heading-one']

/** Text on ground, as the design has them, although their contrast is less than axe asks for. */
const acceptedContrasts = [
  '#898d8d on #f5f5f5', // an option of a grid that isn't chosen
  '#ffffff on #00b1eb', // the blue toast
  '#e73536 on #ffffff', // a field's error line
  '#ffcd00 on #ffffff', // the thanks on the maintenance screen
  '#ffcd00 on #f9f8f8', // the Done bar
]

function isAcceptedContrast(check: { id: string; data?: { fgColor?: string; bgColor?: string } }) {
  const pair = `${check.data?.fgColor} on ${check.data?.bgColor}`
  return check.id === 'color-contrast' && acceptedContrasts.includes(pair)
}

export async function axeFindings(phone: Page): Promise<Finding[]> {
  const { violations } = await new AxeBuilder({ page: phone })
    .options({ resultTypes: ['violations'], iframes: false })
    .disableRules(documentRules)
    // The other mode needs a second page, which a phone's browser context doesn't give.
    .setLegacyMode()
    .analyze()
  return violations.flatMap(({ id, impact, nodes }) =>
    nodes
      .filter(({ any }) => !any.some(isAcceptedContrast))
      .map(({ html, any, all, none }): Finding => {
        const element = html
          .replace(/ (class|style|dir|src|loading|fetchpriority)="[^"]*"/g, '')
          .slice(0, 140)
        const reason = [...all, ...none, ...any][0]?.message.replace(/ \(?font size.*/, '')
        const kind = impact === 'serious' || impact === 'critical' ? 'axe' : 'axe, minor'
        return { kind, what: `${id}: ${element} ${reason}` }
      }),
  )
}

/** Texts that are cut, spill or collide, and targets that are too small. */
export function layoutFindings(phone: Page): Promise<Finding[]> {
  // tsx wraps named functions in a helper of its own, which the page doesn't have.
  return phone.evaluate(`((__name) => (${measureLayout})())((named) => named)`)
}

/** A text's key, a place that no value has filled, or a value that isn't one. */
const rawText = new RegExp(
  `\\b(${Object.keys(english).join('|')})\\.\\w+|\\{\\{?\\w+\\}|NaN|undefined|Invalid Date|\\[object `,
)

/** What is shown or read aloud although it was never meant for the user. */
export async function textFindings(phone: Page): Promise<Finding[]> {
  const texts = await phone.evaluate(() => [
    ...document.body.innerText.split('\n'),
    ...[...document.querySelectorAll('[aria-label], [aria-valuetext]')].flatMap(
      ({ ariaLabel, ariaValueText }) => [ariaLabel ?? '', ariaValueText ?? ''],
    ),
    ...[...document.querySelectorAll<HTMLInputElement>('input, textarea')].flatMap(
      ({ value, placeholder }) => [value, placeholder],
    ),
  ])
  return texts.filter((text) => rawText.test(text)).map((what) => ({ kind: 'raw text', what }))
}

export async function findingsOf(phone: Page): Promise<Finding[]> {
  return [
    ...(await layoutFindings(phone)),
    ...(await textFindings(phone)),
    ...(await axeFindings(phone)),
  ]
}

export async function faultsOf(phone: Page): Promise<Finding[]> {
  return (await findingsOf(phone)).filter(isFault)
}

/** Tells of what the page throws or logs as an error. A request that fails is the app's to deal with. */
export function onPageError(phone: Page, listener: (message: string) => void): void {
  phone.on('pageerror', ({ message }) => listener(message))
  phone.on('console', (message) => {
    const isOwn = message.type() === 'error' && !message.text().startsWith('Failed to load')
    if (isOwn) listener(message.text())
  })
}

/** Waits until nothing has been added to the page or loaded for a moment, or the time is up. */
export async function settle(phone: Page, longestWait = 8000): Promise<void> {
  await phone.evaluate(async (longest) => {
    const start = performance.now()
    let quietRounds = 0
    const changes = new MutationObserver(() => (quietRounds = 0))
    const loads = new PerformanceObserver(() => (quietRounds = 0))
    changes.observe(document.body, { childList: true, characterData: true, subtree: true })
    loads.observe({ type: 'resource' })
    // Rounds, not a span of time: on a busy machine the page may not have run at all meanwhile.
    while (quietRounds++ < 8 && performance.now() - start < longest) {
      await new Promise((resolve) => setTimeout(() => requestAnimationFrame(resolve), 50))
      // Stored pictures show once the service worker has started.
      const worker = navigator.serviceWorker
      if (!worker.controller && (await worker.getRegistration())) quietRounds = 0
    }
    changes.disconnect()
    loads.disconnect()
    await document.fonts.ready
  }, longestWait)
}
