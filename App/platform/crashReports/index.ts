/**
 * Until a build has the credentials of a service, reports go to the phone's own log: an error with
 * the lines that led up to it.
 */
import { type CrashReports } from './types'

export type { CrashReports }

const lines: string[] = []
const mostLines = 20

export const crashReports: CrashReports = {
  log(line) {
    lines.push(line)
    if (lines.length > mostLines) lines.shift()
  },
  recordError(error, name = 'Recorded error') {
    console.warn(name, error, lines.splice(0).join('\n'))
  },
  sendUnsentReports() {},
}
