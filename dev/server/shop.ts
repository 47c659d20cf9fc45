/** The maker's shop: a start page, a product, and a link that leaves the app. */
import { pageReporter } from '#/platform/webView/pageScripts'

import { Content, type OpenRoutes } from './router'
import { htmlPage } from './signInPage'

/**
 * The accent colour comes from the custom property that htmlPage declares in its styles, so this
 * link needs that page around it.
 */
const linkStyle = `display: block; padding: 14px 18px; border-radius: 14px; font-weight: 600;
  background: var(--accent); color: #2b2b2b; text-align: center; text-decoration: none`

function page(title: string, text: string, link: { text: string; address: string }) {
  // All four strings go into the markup unchanged, so callers pass text that is already valid
  // HTML.
  const button = `<a href="${link.address}" style="${linkStyle}">${link.text}</a>`
  const content = `<h1>${title}</h1><p>${text}</p>${button}${pageReporter}`
  return new Content('text/html; charset=utf-8', htmlPage(title, content))
}

/**
 * The address "bags" is relative: the browser replaces the last segment of shop/start with it and
 * arrives at shop/bags. The second link has a scheme of its own, which the app around the page has
 * to handle.
 */
export const shopRoutes: OpenRoutes = {
  'GET shop/start': () =>
    page('Welcome to the shop', 'Pumps, bottles and all that goes with them.', {
      text: 'Milk storage bags',
      address: 'bags',
    }),
  'GET shop/bags': ({ origin }) =>
    page('Milk storage bags', 'Twenty-five bags of 180 ml, for fridge and freezer.', {
      text: 'Find a store near you',
      address: `ridaredizivi://openexternal?url=${origin}api/pages/Stores`,
    }),
}
