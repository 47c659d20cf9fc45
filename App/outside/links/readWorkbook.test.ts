/*
 * Gives `readWorkbook` altered workbooks, to see which cells it reads and that it rejects sheets
 * too large for memory. `workbookWith` unpacks a generated workbook, adds raw XML rows and packs
 * it again.
 */
import { strFromU8, strToU8, unzipSync, zipSync } from 'fflate'

import { workbookOf } from '../../../dev/outside/workbook'

import { readWorkbook } from './readWorkbook'

/** A sheet of one cell, with more rows as XML and more parts in its archive. */
function workbookWith(rows: string, parts: Record<string, Uint8Array> = {}) {
  const path = 'xl/worksheets/sheet1.xml'
  const plain = unzipSync(workbookOf([['Glimra']]))
  // `$&` puts the matched closing tag back after the new rows.
  const sheet = strFromU8(plain[path] ?? new Uint8Array()).replace('</sheetData>', `${rows}$&`)
  return zipSync({ ...plain, [path]: strToU8(sheet), ...parts }, { level: 0 })
}

// The empty cell XFD9000 must not count: 9,000 rows of 16,384 columns would be far over the limit
// of 2,000,000 cells.
test('reads shared texts, and passes over cells that have only a format', async () => {
  const file = workbookWith(
    '<row r="2"><c r="A2" t="s"><v>0</v></c></row><row r="9000"><c r="XFD9000" s="1"/></row>',
    { 'xl/sharedStrings.xml': strToU8('<sst><si><t>05/03/2024 09:30</t></si></sst>') },
  )
  expect(await readWorkbook(file)).toEqual([['Glimra'], ['05/03/2024 09:30']])
})

// XFD200 makes 200 × 16,384 = 3,276,800 cells. "2e6" would pass as a number, but a row's place
// must be digits only.
test.each([
  ['a value in a far corner', '<row r="200"><c r="XFD200"><v>1</v></c></row>'],
  ['a row beyond the last', '<row r="2000000"/>'],
  ['a row whose number is disguised', '<row r="2e6"/>'],
])('%s is refused before it takes up memory', async (_, rows) => {
  await expect(readWorkbook(workbookWith(rows))).rejects.toThrow('too large')
})
