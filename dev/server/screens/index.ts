/** The development page, "dev/screens": a link to every sample of every route. */
import { addressOf } from '../../address/opening'
import { Content, type OpenRoutes } from '../router'
import { escapeHtml, htmlPage } from '../signInPage'
import { allSamples } from './routeSamples'

const styles = `<style>
  h2 { margin: 28px 0 8px; font-size: 18px }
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
    const anchors = allSamples.map(({ openingIn, title, route }) =>
      anchor(addressOf(openingIn(store), more), title, route),
    )
    const content = `${styles}<h1>Screens</h1>
      <p>Any route opens with <code>/?open=ROUTE&amp;params=JSON&amp;account=nora</code>. Add
      <code>text=1.7</code> for a larger font or <code>os=ios</code>, there or to this page.</p>
      ${anchor(addressOf({}, { ...more, gallery: '' }), 'Gallery', 'The shared components')}
      ${anchor('/dev/pumps', 'Pumps', 'Simulated ones, to pair and to pump with')}
      ${anchor('/dev/outside', 'Outside the app', 'Shortcuts, links, files, widget, voice and watch')}
      <h2>Routes</h2>${anchors.join('')}`
    return new Content('text/html; charset=utf-8', htmlPage('Screens', content))
  },
}
