/** What a write gives its caller in place of an error. Some callers look at `ok`, others at `success`. */
export interface Failure {
  readonly ok: false
  readonly success: false
}

/** Settles when the work has been done. A failure is logged, after `label`, and never raised. */
export async function orFailure(
  work: () => Promise<unknown>,
  ...label: string[]
): Promise<Failure | undefined> {
  try {
    await work()
    return undefined
  } catch (error) {
    console.warn(...label, error)
    return { ok: false, success: false }
  }
}

/** As above for reads: `fallback` takes the place of what can't be read. */
export async function orElse<Result, Fallback>(
  fallback: Fallback,
  read: () => Promise<Result>,
): Promise<Result | Fallback> {
  try {
    return await read()
  } catch (error) {
    console.warn(error)
    return fallback
  }
}

/** For deletions of one record that has to exist. */
export async function expectOne(deletion: Promise<number>) {
  if ((await deletion) === 0) throw new Error('There is no such record')
}
