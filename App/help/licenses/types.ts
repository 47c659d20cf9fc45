/** A free component that the app ships. `npm run licenses` writes the list of them. */
export interface License {
  id: number
  libraryName: string
  /** May be empty. */
  authorName: string
  version: string
  /** Ends in a line that names the licence. */
  description: string
  link: string
}
