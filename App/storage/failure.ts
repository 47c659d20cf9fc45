import { crashReports } from '#/platform/crashReports'

/** What a write gives its caller in place of an error. Some callers look at `ok`, others at `success`. */
export interface Failure {
  readonly ok: false
  readonly success: false
}

class NoSuchRecord extends Error {}

/**
 * Settles when the work has been done. A failure is logged, after `label`, reported, and never raised.
 * The linter objects to a result that isn't read; `orThrow` and `bestEffort` are two ways to read it.
 */
export async function orFailure(
  work: () => Promise<unknown>,
  ...label: string[]
): Promise<Failure | undefined> {
  try {
    await work()
    return undefined
  } catch (error) {
    console.warn(...label, error)
    // A record that is gone already is no fault of the app or of the phone.
    if (!(error instanceof NoSuchRecord)) crashReports.recordError(error, 'Database write')
    return { ok: false, success: false }
  }
}

/** For a write without which the caller can't go on. */
export async function orThrow(write: Promise<Failure | undefined>): Promise<void> {
  if (await write) throw new Error('The database could not be written')
}

/** For a write that the caller can do without, such as a copy of what the server will send again. */
export async function bestEffort(write: Promise<Failure | undefined>): Promise<void> {
  await write
}

/** As `orFailure`, for reads: `fallback` takes the place of what can't be read. */
export async function orElse<Result, Fallback>(
  fallback: Fallback,
  read: () => Promise<Result>,
): Promise<Result | Fallback> {
  try {
    return await read()
  } catch (error) {
    console.warn(error)
    crashReports.recordError(error, 'Database')
    return fallback
  }
}

/** For deletions of one record that has to exist. */
export async function expectOne(deletion: Promise<number>) {
  if ((await deletion) === 0) throw new NoSuchRecord('There is no such record')
}
