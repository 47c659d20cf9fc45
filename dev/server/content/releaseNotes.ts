/*
 * Holds a fixed list of release notes, partly labelled with the version from package.json, and
 * chooses by account id who gets them.
 */
import type { ReleaseNote } from '#/state/serverRecords'

import { version } from '../../../package.json'
import type { Account } from '../tables'

/**
 * The current version occurs both with the word "Version" and bare, with an older note between.
 */
const notes: ReleaseNote[] = [
  {
    version: `Version ${version}`,
    title: 'Length and weight',
    content: '<p>Drag the ruler or type the number, <b>in your own units</b>.</p>',
  },
  { version: '1.0.0', title: 'The first version', content: '<p>Welcome!</p>' },
  {
    version,
    title: 'Also new',
    content: '<ul><li>The shop has a tab of its own.</li><li>The app starts faster.</li></ul>',
  },
]

/** Only Tessa gets any, so that they stand in nobody else's way. */
export const releaseNotesFor = ({ id }: Account) => (id === 'tessa' ? notes : [])
