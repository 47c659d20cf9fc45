/** What `npm run look` gives for one moment of a screen: a picture, and a list. */
import { type Page } from '@playwright/test'

import { isFault } from '../../e2e/findings'
import { type Shot } from './LookingPhone'

/** Puts the pictures side by side, each under the name of its look. */
export async function saveSheet(sheet: Page, shots: Shot[], path: string): Promise<void> {
  const figures = shots.map(
    ({ look, picture }) =>
      `<figure><figcaption>${look}</figcaption>` +
      `<img src="data:image/png;base64,${picture.toString('base64')}"></figure>`,
  )
  await sheet.setContent(
    `<!doctype html><style>
      body { display: inline-flex; gap: 12px; margin: 0; background: #7a8ba0; font: 14px sans-serif }
      figure { margin: 0 } figcaption { color: white; margin: 6px } img { display: block }
    </style>${figures.join('')}`,
  )
  await sheet.locator('body').screenshot({ path })
}

/** One line for each finding, with the looks that have it. Faults come first. */
export function listFindings(shots: Shot[]): string[] {
  const looksByLine = new Map<string, Set<string>>()
  for (const { look, findings, errors } of shots) {
    const lines = [
      ...errors.map((error) => `FAULT error: ${error}`),
      ...findings.map(
        (found) => `${isFault(found) ? 'FAULT' : 'note '} ${found.kind}: ${found.what}`,
      ),
    ]
    for (const line of lines) looksByLine.set(line, new Set(looksByLine.get(line)).add(look))
  }
  return [...looksByLine].map(([line, looks]) => `  ${line} [${[...looks].join(' ')}]`).sort()
}
