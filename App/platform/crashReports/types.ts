/** Tells the makers what went wrong. Nothing secret or personal may be written here. */
export interface CrashReports {
  /** A line that goes with the next report. */
  log(line: string): void
  /** An error that the app survived. `name` says where it came from. */
  recordError(error: unknown, name?: string): void
  sendUnsentReports(): void
}
