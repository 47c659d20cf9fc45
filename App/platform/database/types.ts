export type SqlValue = string | number | null

export interface SqlStatement {
  readonly sql: string
  readonly params: readonly SqlValue[]
}

/**
 * One open database file. There is one connection behind it, so a call made while another is under
 * way would end up in the other's transaction: the caller waits for each answer.
 */
export interface SqlDatabase {
  /** The rows that a query finds, each as the list of its columns' values. */
  all(query: SqlStatement): Promise<SqlValue[][]>
  /**
   * Runs the statements in one transaction: all of them take effect, or none does. Resolves to the
   * number of rows that each of them changed.
   */
  batch(statements: readonly SqlStatement[]): Promise<number[]>
  close(): Promise<void>
}

/** The phone's database files, by name. Failures are `DatabaseError`s. */
export interface DatabaseFiles {
  /** Opens the file, or makes it. */
  open(name: string): Promise<SqlDatabase>
  /** Gives a closed file another name, so that `open` makes a new one. Nothing is deleted. */
  setAside(name: string, newName: string): Promise<void>
}
