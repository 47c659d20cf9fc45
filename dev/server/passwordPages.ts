/** The identity provider's password reset: two pages and the reply page. No password changes here. */
import { pageReporter } from '#/platform/webView/pageScripts'

import { Content, type OpenRoutes } from './router'
import { htmlPage } from './signInPage'

/**
 * Plays a password reset as three fixed HTML pages that link from verify to choose and on to
 * reply, where the path ends. The routes are open, so they need no account.
 */
function page(title: string, text: string, next?: string) {
  const link = next ? `<a href="${next}" style="color: inherit; font-weight: 600">Continue</a>` : ''
  const content = `<h1>${title}</h1><p>${text}</p>${link}${pageReporter}`
  return new Content('text/html; charset=utf-8', htmlPage(title, content))
}

/**
 * The links are relative to the folder password/, so "choose" on the first page leads to
 * password/choose.
 */
export const passwordPageRoutes: OpenRoutes = {
  'GET password/verify': () =>
    page('Is it you?', 'Here the provider sends a code to your e-mail address.', 'choose'),
  'GET password/choose': () =>
    page('A new password', 'Here the provider asks for it twice.', 'reply/#id_token=sample'),
  'GET password/reply/': () => page('Done', 'You can go back to the app.'),
}
