/** Finds what a step of the command line means, in whatever language the phone speaks. */
import { type Locator, type Page } from '@playwright/test'

import { entryOf, tableOf } from '#/i18n/tables'

/** The whole text in any case, with anything in the places of its values. */
function patternOf(text: string): RegExp {
  const parts = text.trim().split(/\{\{\w+\}\}/)
  const escaped = parts.map((part) => part.replace(/[.*+?^${}()|[\]\\]/g, '\\$&'))
  return new RegExp(`^\\s*${escaped.join('.*').replace(/\s+/g, '\\s+')}\\s*$`, 'i')
}

function matching(area: Locator, target: string, language: string): Locator {
  if (target.startsWith('#')) return area.getByTestId(target.slice(1))
  if (target.startsWith('css=')) return area.locator(target)
  const entry = entryOf(tableOf(language), target) ?? entryOf(tableOf('en'), target)
  const text = patternOf(typeof entry === 'string' ? entry : target)
  return area.getByLabel(text).or(area.getByPlaceholder(text)).or(area.getByText(text))
}

/** Looks in the dialog in front, if there is one. Of several, what can be pressed comes first. */
export async function findTarget(
  phone: Page,
  wanted: string,
  language: string,
  kind: 'button' | 'field',
): Promise<Locator> {
  const [, target = '', place = '1'] = /^(.*?)(?:@(\d+))?$/s.exec(wanted) ?? []
  const area = phone.locator('body, [aria-modal=true]').filter({ visible: true }).last()
  const all = matching(area, target, language).filter({ visible: true })
  await all
    .first()
    .waitFor({ timeout: 20_000 })
    .catch(() => {
      throw new Error(`Nothing on the screen is "${wanted}".`)
    })
  const selector = kind === 'field' ? 'input, textarea' : ':is([tabindex="0"], button), button *'
  const fitting = all.and(phone.locator(selector))
  return ((await fitting.count()) > 0 ? fitting : all).nth(Number(place) - 1)
}
