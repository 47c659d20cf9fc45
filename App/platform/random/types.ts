export interface Random {
  /** Bytes that nobody can foretell. */
  bytes(count: number): Uint8Array
}
