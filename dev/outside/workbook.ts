/** Writes the smallest XLSX file that holds one sheet of texts and numbers. */
import { strToU8, zipSync } from 'fflate'

import { escapeHtml } from '../server/signInPage'

/**
 * Null stands for a cell that is left out.
 */
export type Cell = string | number | null

const formats = 'http://schemas.openxmlformats.org'
const main = `${formats}/spreadsheetml/2006/main`
const relation = `${formats}/officeDocument/2006/relationships`

/** Up to 26 columns. */
function cellOf(cell: Cell, column: number, row: number): string {
  // Column 0 of row 1 is `A1`, and column 8 is `I1`, since 65 is the code of "A".
  const place = `r="${String.fromCharCode(65 + column)}${row}"`
  // Later cells keep their column, because each names its own place.
  if (cell === null) return ''
  // An inline string keeps the text in the cell itself, so the file needs no table of shared
  // strings.
  return typeof cell === 'number'
    ? `<c ${place}><v>${cell}</v></c>`
    : `<c ${place} t="inlineStr"><is><t>${escapeHtml(cell)}</t></is></c>`
}

export function workbookOf(rows: readonly (readonly Cell[])[]): Uint8Array {
  const lines = rows.map((cells, index) => {
    // Rows of a sheet count from 1.
    const row = index + 1
    return `<row r="${row}">${cells.map((cell, column) => cellOf(cell, column, row)).join('')}</row>`
  })
  // The sheet is found in two steps: the workbook names the relationship `first`, and the
  // relationships file leads from that id to `sheet1.xml`. The id and the path must agree across
  // the entries.
  return zipSync({
    'xl/workbook.xml': strToU8(`<workbook xmlns="${main}" xmlns:r="${relation}">
      <sheets><sheet name="Sessions" sheetId="1" r:id="first"/></sheets></workbook>`),
    'xl/_rels/workbook.xml.rels':
      strToU8(`<Relationships xmlns="${formats}/package/2006/relationships">
      <Relationship Id="first" Type="${relation}/worksheet" Target="worksheets/sheet1.xml"/></Relationships>`),
    'xl/worksheets/sheet1.xml': strToU8(
      `<worksheet xmlns="${main}"><sheetData>${lines.join('')}</sheetData></worksheet>`,
    ),
  })
}
