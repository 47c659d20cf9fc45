export interface SharedText {
  /** Heads the sheet, and is the subject of a mail. */
  title: string
  message: string
}

export interface SharedFiles {
  title: string
  /** Paths of `#/platform/files`. The ending of a name tells the receiver what the file holds. */
  paths: readonly string[]
}

/** The system's share sheet. Both settle when it has closed; a cancelled share is no failure. */
export interface ShareSheet {
  text(content: SharedText): Promise<void>
  files(content: SharedFiles): Promise<void>
}
