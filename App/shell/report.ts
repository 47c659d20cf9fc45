import { crashReports } from '#/platform/crashReports'

/** Nothing that the user typed, or that the provider or the server answered, may be part of the error. */
export function report(error: unknown, screen: string, line?: string): void {
  if (line) crashReports.log(line)
  crashReports.recordError(error, screen)
  crashReports.sendUnsentReports()
}
