/**
 * The page "dev/outside". It plays launcher, links, shared files, widget, voice assistant and watch for
 * the app in the same browser, whose end of the line is `App/platform/standIns/outsidePanel.ts`.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'

import { channelName, startKey } from '#/platform/standIns/outsideMessages'

import { Content, type OpenRoutes } from '../server/router'
import { escapeHtml, htmlPage } from '../server/signInPage'
import { type Section, sectionsAt } from './examples'
import { workbookOf } from './workbook'

/**
 * Strings go out unchanged, which the sheets rely on: their line breaks and semicolons must reach
 * `fileOf` as they are.
 */
const textOf = (example: string | object) =>
  typeof example === 'string' ? example : JSON.stringify(example)

/** A sheet that was typed, as a file in base 64. */
function fileOf(text: string): string {
  // An empty cell becomes null and is left out of the sheet. Digits and dots become a number, so
  // `117` is stored as 117, while `15:20`, a date or an id with hyphens stays text.
  const cellOf = (cell: string) => (cell === '' ? null : /^[\d.]+$/.test(cell) ? +cell : cell)
  // There is no quoting, so a cell can't contain a semicolon or a line break.
  // `Item;Price\nNappies;12` gives the rows `['Item', 'Price']` and `['Nappies', 12]`.
  const rows = text.split('\n').map((line) => line.split(';').map(cellOf))
  // Base 64 lets the bytes travel both in a button's attribute and in the JSON reply. `bytesOf` in
  // the page's script undoes it.
  return Buffer.from(workbookOf(rows)).toString('base64')
}

function card({ title, sender, other, examples }: Section): string {
  const buttons = Object.entries(examples).map(([label, example]) => {
    const text = textOf(example)
    // An example brings its file along, so that it can be sent offline.
    const file = sender === 'file' ? `data-file="${fileOf(text)}"` : ''
    // The text is escaped because the quotes in JSON would otherwise end the attribute. These
    // buttons have no value, so the page's script falls back to the section's sender.
    return `<button data-text="${escapeHtml(text)}" ${file}>${label}</button>`
  })
  // The script finds its parts by `data-sender`, the textarea and the buttons. The buttons below
  // the field carry no `data-text`, which is how the script knows to send what the field holds
  // now.
  return `<section aria-label="${title}" data-sender="${sender}"><h2>${title}</h2>
    <div>${buttons.join('')}</div>
    <textarea aria-label="Text to send" rows="2" spellcheck="false"></textarea>
    <div><button class="send" value="${sender}">Send</button>
      ${other ? `<button value="${other.value}">${other.label}</button>` : ''}
      ${sender === 'file' ? '<input type="file" aria-label="A file of your own">' : ''}</div>
  </section>`
}

/**
 * The id must equal the `receiver` in the app's messages, as the script looks the list up by it.
 * The tab stop lets the keyboard scroll a long list.
 */
const list = (receiver: string, title: string) =>
  `<section><h2>${title}</h2><ol id="${receiver}" aria-label="${title}" tabindex="0"></ol></section>`

/**
 * The inner `min(100%, 380px)` keeps a column from overflowing a narrow window. `align-self:
 * start` is needed for the sticky column: stretched to the full row height, it would have no room
 * to move.
 */
const styles = `<style>
  body { place-items: start center }
  main { width: min(100%, 1100px); padding-top: 8px }
  .columns { display: grid; gap: 0 16px; grid-template-columns: repeat(auto-fit, minmax(min(100%, 380px), 1fr)) }
  .received { position: sticky; top: 8px; align-self: start }
  section { margin-bottom: 10px; padding: 12px 16px; border: 1px solid var(--line);
    border-radius: 14px; background: var(--card) }
  h2 { margin: 0; font-size: 16px }
  section div { display: flex; flex-wrap: wrap; align-items: center; gap: 6px; margin-top: 8px }
  button { display: block; width: auto; min-height: 0; padding: 6px 12px; font-size: 14px }
  button.send { background: var(--accent); color: #2b2b2b }
  textarea, ol { font: 12px/1.5 ui-monospace, monospace; overflow-wrap: anywhere }
  textarea { display: block; width: 100%; margin-top: 8px; padding: 8px; resize: vertical;
    border: 1px solid var(--line); border-radius: 10px; background: var(--page); color: inherit }
  ol { max-height: 30vh; margin: 8px 0 0; padding: 0; overflow: auto; list-style: none }
  li { padding: 6px 0; border-top: 1px solid var(--line) }
  time { margin-inline-end: 8px; color: var(--soft) }
</style>`

/**
 * The first route writes the page. The second serves its script when a typed or changed sheet has
 * to become a file, which needs the server, unlike the examples.
 */
export const outsideRoutes: OpenRoutes = {
  'GET outside': () => {
    // The inline script can't import these, so it reads them from a JSON element. It looks up
    // start keys by the section's sender, hence the keys `link` and `shortcut`.
    const names = { channelName, link: startKey('link'), shortcut: startKey('shortcut') }
    // Written anew for each request, so a reload brings fresh times and ids as well as the current
    // `panelPage.js`. The status text is what holds until a running app answers the script's
    // `hello`.
    const content = `${styles}<h1>Outside the app</h1>
      <p>Keep this page beside the app, in the same browser. An example is sent at once and stays in
        its field, where you can change it. <b role="status">The app is not running.</b></p>
      <div class="columns"><div>${sectionsAt(Date.now()).map(card).join('')}</div>
        <div class="received">${list('widget', 'The widget received')}${list('watch', 'The watch received')}
          ${list('launcher', 'The launcher received')}</div></div>
      <script type="application/json" id="names">${JSON.stringify(names)}</script>
      <script type="module">${readFileSync(join(__dirname, 'panelPage.js'), 'utf8')}</script>`
    return new Content('text/html; charset=utf-8', htmlPage('Outside the app', content))
  },
  'GET outside/sheet': ({ query }) => ({ file: fileOf(query.get('text') ?? '') }),
}
