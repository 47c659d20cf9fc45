/** Reports stay in memory, where tests read them: `crashLog` of this module or of the page. */
import { type CrashReports } from './types'

export type { CrashReports }

interface Report {
  error: string
  name?: string
  /** What had been logged before it. */
  lines: readonly string[]
}

export const crashLog = { lines: [] as string[], unsent: [] as Report[], sent: [] as Report[] }
Object.assign(globalThis, { crashLog })

const mostLines = 200

export const crashReports: CrashReports = {
  log(line) {
    crashLog.lines.push(line)
    if (crashLog.lines.length > mostLines) crashLog.lines.shift()
  },
  recordError(error, name) {
    crashLog.unsent.push({ error: String(error), name, lines: [...crashLog.lines] })
  },
  sendUnsentReports() {
    crashLog.sent.push(...crashLog.unsent.splice(0))
  },
}
