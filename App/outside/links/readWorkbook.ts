import { unzipSync, zipSync } from 'fflate'
import { readSheet } from 'read-excel-file/universal'

import { type SessionImportSheet } from './sheetRules'

/** Years of sessions take a few megabytes. A small file can unpack to more than a phone's memory. */
const mostBytes = 64_000_000

/** The first sheet of an XLSX file. Rejects for any other file. */
export async function readWorkbook(file: Uint8Array): Promise<SessionImportSheet> {
  let bytes = 0
  const parts = unzipSync(file, {
    filter({ originalSize }) {
      if ((bytes += originalSize) > mostBytes) throw new Error('The workbook is too large')
      return true
    },
  })
  // The reader would unpack a large sheet in a worker, which the phones' engine lacks.
  return readSheet(zipSync(parts, { level: 0 }).buffer)
}
