/**
 * Why a database call failed, as far as the app acts on it: a `corrupt` file can't be used again, a
 * file `openElsewhere` is in use by another copy of the app; anything else may pass.
 */
export type DatabaseProblem = 'corrupt' | 'openElsewhere' | 'other'

export class DatabaseError extends Error {
  readonly problem: DatabaseProblem

  constructor(problem: DatabaseProblem, message: string) {
    super(message)
    this.name = 'DatabaseError'
    this.problem = problem
  }
}

/**
 * The engine's own words for a damaged file. They are matched whole: a "malformed" text may also be
 * about a query's argument, and a healthy file must never be taken for a damaged one.
 */
const damage = /database disk image is malformed|file is not a database/

export function toDatabaseError(cause: unknown): DatabaseError {
  if (cause instanceof DatabaseError) return cause
  const message = cause instanceof Error ? cause.message : String(cause)
  return new DatabaseError(damage.test(message) ? 'corrupt' : 'other', message)
}
