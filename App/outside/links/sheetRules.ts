/** Turns the spreadsheet that the Glimra pump's own app exports into pumping entries. */
import { sha1 } from '@noble/hashes/legacy.js'
import { utf8ToBytes } from '@noble/hashes/utils.js'

import { uuidOf } from '#/platform/random/uuid'
import { GlobalConstants } from '#/shell/constants'
import { endingSides } from '#/shell/entryCodes'
import { ozToMl } from '#/shell/units'
import { type TrackingUpload } from '#/state/serverRecords'

/** Rows of cells. The first row names the columns. */
export type SessionImportSheet = readonly (readonly unknown[])[]

/** The cells of a row that are not empty, by the normalised names of their columns. */
type Row = ReadonlyMap<string, unknown>

/** An entry without its baby. `start` is in milliseconds since 1970. */
export type SheetSession = Omit<TrackingUpload, 'trackAt'> & { start: number }

const normalised = (name: unknown) =>
  String(name ?? '')
    .replace(/[\s[\]]/g, '')
    .toLowerCase()

/** "DD/MM/YYYY HH:mm" in UTC, with or without seconds. */
function startOf(cell: unknown): number | undefined {
  const form = /^(\d\d)\/(\d\d)\/(\d{4}) +(\d?\d):(\d\d)(?::(\d\d))?$/
  const parts = typeof cell === 'string' ? form.exec(cell.trim()) : null
  if (!parts) return undefined
  const [, day, month, year, hour = '', minute, second = '00'] = parts
  const written = `${year}-${month}-${day}T${hour.padStart(2, '0')}:${minute}:${second}.000Z`
  const start = Date.parse(written)
  // An engine may take 31 February for a day in March.
  return !Number.isNaN(start) && new Date(start).toISOString() === written ? start : undefined
}

/** What is negative or not a number counts as an empty cell. */
function numberOf(cell: unknown): number | undefined {
  const isDecimal = typeof cell === 'string' && /^\d+([.,]\d+)?$/.test(cell.trim())
  const value = isDecimal ? Number(cell.replace(',', '.')) : cell
  return typeof value === 'number' && Number.isFinite(value) && value >= 0 ? value : undefined
}

const secondsOfMinutes = (cell: unknown) => Math.round((numberOf(cell) ?? 0) * 60)

/** A workbook counts its times from one of these two days. */
const dayZero = { usual: Date.UTC(1899, 11, 30), oldMac: Date.UTC(1904, 0, 1) }

/**
 * A spreadsheet program takes a typed "12:30" for twelve and a half hours, unless the cell was
 * formatted as minutes and seconds. So whole minutes from this many seconds on are read as typed.
 */
const tooLongForASession = 3 * 3600

function secondsOfTime(cell: Date): number {
  const time = cell.getTime()
  const zero = time < dayZero.oldMac ? dayZero.usual : dayZero.oldMac
  const seconds = Math.round((time - zero) / 1000)
  const isTakenForHours = seconds >= tooLongForASession && seconds % 60 === 0
  const meant = isTakenForHours ? seconds / 60 : seconds
  // More than a day is a date of the calendar, and no duration.
  return meant >= 0 && meant < 86_400 ? meant : 0
}

/** "12:30" or "00:12:30" as text, a cell that is formatted as a time, or a number of minutes. */
function secondsOfSession(cell: unknown): number {
  if (cell instanceof Date) return secondsOfTime(cell)
  const form = /^(?:(\d\d?):)?(\d{1,4}):([0-5]?\d)$/
  const [, hours = 0, minutes, seconds] = form.exec(String(cell).trim()) ?? []
  if (!minutes) return secondsOfMinutes(cell)
  return Number(hours) * 3600 + Number(minutes) * 60 + Number(seconds)
}

function amountsOf(row: Row) {
  const unit = [...row.keys()].some((name) => name.includes('ml')) ? 'ml' : 'oz'
  const amount = (column: string) => {
    const ounces = numberOf(row.get(`${column}oz`))
    if (unit === 'oz') return ounces
    return numberOf(row.get(`${column}ml`)) ?? (ounces === undefined ? undefined : ozToMl(ounces))
  }
  const amountTotal = amount('volume')
  return {
    amountLeft: amount('volumeleft') ?? 0,
    amountRight: amount('volumeright') ?? 0,
    ...(amountTotal !== undefined && { amountTotal }),
    amountLeftUnit: unit,
    amountRightUnit: unit,
    amountTotalUnit: unit,
  }
}

function sessionOf(row: Row, userName: string): SheetSession | undefined {
  const start = startOf(row.get('starttimestamputc'))
  if (start === undefined) return undefined
  return {
    // A row without an id gets the same one at every import, so a second import adds nothing.
    id: String(row.get('sessionid') ?? uuidOf(sha1(utf8ToBytes(`sheet,${userName},${start}`)))),
    trackingType: GlobalConstants.TRACKING_TYPE_PUMPING,
    start,
    durationLeft: secondsOfMinutes(row.get('durationlmin')),
    durationRight: secondsOfMinutes(row.get('durationrmin')),
    durationTotal: secondsOfSession(row.get('sessiondurationmin:sec')),
    ...amountsOf(row),
    // The sheet names no ending side, and without one the dashboard would say "right".
    lastBreast: endingSides.both,
    confirmed: true,
    remark: '',
    quickTracking: true,
    isBadSession: false,
    savedMilk: false,
  }
}

/**
 * The Glimra's sessions, each id once. Nothing if this is another kind of sheet, or if the start of
 * one of them can't be read: half an import would look like a whole one.
 */
export function sessionsOf(
  [head = [], ...lines]: SessionImportSheet,
  userName: string,
): SheetSession[] | undefined {
  const names = head.map(normalised)
  if (!names.includes('devicename')) return undefined
  const sessions = new Map<string, SheetSession>()
  for (const cells of lines) {
    const named = names.map((name, column) => [name, cells[column] ?? ''] as const)
    const row: Row = new Map(named.filter(([, cell]) => cell !== ''))
    if (row.get('devicename') !== 'Glimra') continue
    const session = sessionOf(row, userName)
    if (!session) return undefined
    if (!sessions.has(session.id)) sessions.set(session.id, session)
  }
  return [...sessions.values()]
}
