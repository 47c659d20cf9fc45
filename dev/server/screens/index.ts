/**
 * The development page, "dev/screens": links to what no press reaches. Each feature has a file in
 * `links/` that exports its `links`; the page finds the files by itself.
 */
import { readdirSync } from 'node:fs'
import { join, parse } from 'node:path'

import { addressOf, type Opening } from '../../address/opening'
import { Content, type OpenRoutes } from '../router'
import { escapeHtml, htmlPage } from '../signInPage'
import type { Store } from '../store'
import type { ScreenLink } from './link'

export function linksByFeature(): { feature: string; links: ScreenLink[] }[] {
  const folder = join(__dirname, 'links')
  return readdirSync(folder).map((file) => ({
    feature: parse(file).name,
    // eslint-disable-next-line @typescript-eslint/no-require-imports
    links: require(join(folder, file)).links,
  }))
}

export function openingOf({ route, params, account = 'nora' }: ScreenLink, store: Store): Opening {
  return {
    route,
    params: typeof params === 'function' ? params(store) : params,
    account: account ?? undefined,
  }
}

const styles = `<style>
  h2 { margin: 28px 0 8px; font-size: 18px; text-transform: capitalize }
  a { display: block; margin-bottom: 8px; padding: 12px 16px; border: 1px solid var(--line);
    border-radius: 14px; background: var(--card); color: inherit; text-decoration: none }
  a:hover { border-color: var(--accent) }
  a small { display: block; color: var(--soft) }
</style>`

const anchor = (address: string, title: string, detail: string) =>
  `<a href="${escapeHtml(address)}">${escapeHtml(title)}<small>${detail}</small></a>`

export const screensRoutes: OpenRoutes = {
  /** What the page's own address says (`?os=ios&text=1.7`) goes into every link. */
  'GET screens': ({ store, query }) => {
    const more = Object.fromEntries(query)
    const sections = linksByFeature().map(({ feature, links }) => {
      const anchors = links.map((link) =>
        anchor(addressOf(openingOf(link, store), more), link.title, link.route),
      )
      return `<h2>${feature}</h2>${anchors.join('')}`
    })
    const content = `${styles}<h1>Screens</h1>
      <p>Any route opens with <code>/?open=ROUTE&amp;params=JSON&amp;account=nora</code>. Add
      <code>text=1.7</code> for a larger font or <code>os=ios</code>, there or to this page.</p>
      ${anchor(addressOf({}, { ...more, gallery: '' }), 'Gallery', 'The shared components')}
      ${anchor('/dev/pumps', 'Pumps', 'Simulated ones, to pair and to pump with')}
      ${anchor('/dev/outside', 'Outside the app', 'Shortcuts, links, files, widget, voice and watch')}
      ${sections.join('')}`
    return new Content('text/html; charset=utf-8', htmlPage('Screens', content))
  },
}
