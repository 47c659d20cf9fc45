/** The links by which the system opens the app. */
export interface IncomingLinks {
  /** The link that started the app. It is given out once in the life of the process. */
  takeStartLink(): Promise<string | null>
  /** Each link that arrives while the app runs. Returns the function that ends the listening. */
  onLink(listener: (link: string) => void): () => void
}
