import { strFromU8, unzipSync, zipSync } from 'fflate'
import { readSheet } from 'read-excel-file/universal'

import { type SessionImportSheet } from './sheetRules'

/** Years of sessions take a few megabytes. A small file can unpack to more than a phone's memory. */
const mostBytes = 64_000_000

/** Enough for 50,000 sessions of 40 columns. */
const mostCells = 2_000_000

/** The format's own limit. Spreadsheet programs do write empty rows that far down. */
const mostRows = 1_048_576

/** "A" is 1, "AA" is 27. */
const columnOf = (letters: string) =>
  [...letters].reduce((column, letter) => column * 26 + letter.charCodeAt(0) - 64, 0)

/**
 * The reader builds every cell up to the last row and column that hold something. One stray value in
 * a far corner, in a file of a few kilobytes, would use up the phone's memory.
 */
function fitsInMemory(sheet: string): boolean {
  let rows = 0
  let columns = 0
  // The place of each row ("12") and cell ("B12"), and the rest of its tag.
  for (const [, place = '', rest = ''] of sheet.matchAll(/\sr\s*=\s*["']([^"'<]*)([^<>]*)/g)) {
    const [, letters, row] = /^([A-Z]{0,3})(\d+)$/.exec(place) ?? []
    if (!row || Number(row) > mostRows) return false
    const isEmpty = rest.endsWith('/')
    if (!letters || isEmpty) continue
    rows = Math.max(rows, Number(row))
    columns = Math.max(columns, columnOf(letters))
  }
  return rows * columns <= mostCells
}

/** The first sheet of an XLSX file. Rejects for any other file. */
export async function readWorkbook(file: Uint8Array): Promise<SessionImportSheet> {
  let bytes = 0
  const parts = unzipSync(file, {
    filter({ name, size, originalSize }) {
      if (!/\.xml(\.rels)?$/.test(name)) return false
      // A part that is not compressed takes its `size`, whatever `originalSize` claims.
      bytes += Math.max(size, originalSize)
      if (bytes > mostBytes) throw new Error('The workbook is too large')
      return true
    },
  })
  for (const part of Object.values(parts)) {
    const text = strFromU8(part)
    if (text.includes('sheetData') && !fitsInMemory(text)) throw new Error('The sheet is too large')
  }
  // The reader would unpack a large sheet in a worker, which the phones' engine lacks.
  return readSheet(zipSync(parts, { level: 0 }).buffer)
}
