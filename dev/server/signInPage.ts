/** The identity provider's own pages. They load nothing from elsewhere. */
import { babiesFor, lastingCode } from './family'
import { samplePassword } from './samples'
import type { Store } from './store'
import type { Account } from './tables'

/**
 * The four marks that matter in text and in attributes with double quotes, so attributes around
 * escaped values need double quotes.
 */
const escapes: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }
/**
 * One pass over the text, so the "&" of a replacement isn't escaped again: a<b & c becomes a&lt;b
 * &amp; c.
 */
export const escapeHtml = (text: string) => text.replace(/[&<>"]/g, (mark) => escapes[mark] ?? mark)

/**
 * Colours are custom properties, so the dark scheme redefines just those. The accent stays the
 * same in both, which is why text on it has a fixed dark colour.
 */
const styles = `
  :root { color-scheme: light dark; --page: #fffaf0; --card: #fff; --text: #2b2b2b; --soft: #6d6a66;
    --line: #efe6d6; --accent: #fecd00 }
  @media (prefers-color-scheme: dark) { :root { --page: #121212; --card: #1f1f1e; --text: #f5f3ef;
    --soft: #aaa6a0; --line: #33312e } }
  * { box-sizing: border-box }
  body { margin: 0; min-height: 100dvh; background: var(--page); color: var(--text);
    font: 16px/1.45 system-ui, sans-serif; display: grid; place-items: center }
  main { width: min(100%, 420px); padding: 32px 20px }
  h1 { font-size: 28px; line-height: 1.2; margin: 20px 0 6px }
  p { margin: 0 0 24px; color: var(--soft) }
  form { display: grid; gap: 12px }
  button { display: grid; grid-template-columns: 48px 1fr; gap: 0 14px; align-items: center;
    width: 100%; min-height: 76px; padding: 14px 16px; border: 1px solid var(--line);
    border-radius: 18px; background: var(--card); color: inherit; font: inherit; text-align: start;
    cursor: pointer }
  button:hover, button:focus-visible { border-color: var(--accent); outline: 1px solid var(--accent) }
  button span { grid-row: span 2; width: 48px; height: 48px; border-radius: 50%; display: grid;
    place-items: center; background: var(--accent); color: #2b2b2b; font-size: 20px; font-weight: 600 }
  button small { color: var(--soft); font-size: 14px }
  button.cancel { display: block; min-height: 48px; padding: 12px; border: 0; background: none;
    text-align: center; text-decoration: underline; text-underline-offset: 4px }
`

const drop = `<svg width="44" height="44" viewBox="0 0 44 44" aria-hidden="true">
  <circle cx="22" cy="22" r="22" fill="#fecd00"/>
  <path d="M22 9c5 7 9 11 9 16a9 9 0 0 1-18 0c0-5 4-9 9-16z" fill="#fff"/></svg>`

/**
 * Title and content are inserted as HTML. Whoever calls this escapes what comes from records or
 * requests, as choice and errorPage do.
 */
export function htmlPage(title: string, content: string): string {
  return `<!doctype html><html lang="en"><head><meta charset="utf-8"><title>${title}</title>
    <meta name="viewport" content="width=device-width, initial-scale=1"><style>${styles}</style>
    </head><body><main>${content}</main></body></html>`
}

/**
 * A mother of Mia and Ben gets "Mother of Mia and Ben"; somebody who only looks after Mia gets
 * "Looks after Mia".
 */
function describe(store: Store, account: Account): string {
  // Passing true gives the babies that belong to this account, false those of somebody else.
  // Without any the result is an empty string, which drops the whole role below.
  const names = (own: boolean) =>
    babiesFor(store, account)
      .filter(({ memberId }) => (memberId === account.id) === own)
      .map(({ name }) => name)
      .join(' and ')
  const roles = [
    names(true) && `Mother of ${names(true)}`,
    names(false) && `looks after ${names(false)}`,
    account.mother.incompleteProfile && 'profile not complete',
  ]
  // Roles that don't apply are empty, false or undefined and are filtered out before joining, so
  // no stray commas remain.
  const text = roles.filter(Boolean).join(', ') || 'No baby yet'
  return text.charAt(0).toUpperCase() + text.slice(1)
}

/**
 * The value is what the form sends as "account" when this button is pressed. The sign in the
 * circle is the first letter of the name unless one is given, as the "+" for a new account.
 */
function choice(value: string, name: string, description: string, sign = name.charAt(0)): string {
  return `<button name="account" value="${escapeHtml(value)}"><span aria-hidden="true">${escapeHtml(sign)}</span>
    <b>${escapeHtml(name)}</b><small>${escapeHtml(description)}</small></button>`
}

/**
 * The form has no action, so it posts to the address of the page itself, and any query there is
 * kept. Only the pressed button is sent: an account's id, "new" for a new person, or an empty
 * value for Cancel.
 */
export function signInPage(store: Store): string {
  const accounts = store.all('accounts').map((account) => {
    // An empty name also falls back to the e-mail address, so the button has a label and a letter.
    return choice(account.id, account.mother.name || account.email, describe(store, account))
  })
  return htmlPage(
    'Sign in',
    `${drop}<h1>Who is signing in?</h1><p>Choose an account; no password is needed. Where the app itself asks for one, it is “${samplePassword}”. A new caregiver joins Nora’s family with the code ${lastingCode}.</p>
    <form method="post">${accounts.join('')}
      ${choice('new', 'Someone new', 'Starts with an empty profile', '+')}
      <button class="cancel" name="account" value="">Cancel</button>
    </form>`,
  )
}

/**
 * The reason is escaped here, so callers pass plain text.
 */
export function errorPage(reason: string): string {
  return htmlPage('Sign in', `${drop}<h1>This did not work</h1><p>${escapeHtml(reason)}</p>`)
}
