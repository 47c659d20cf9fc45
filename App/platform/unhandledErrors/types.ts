/** Errors that nobody caught. Each has one listener, the one registered last. */
export interface UnhandledErrors {
  /** An error of the app's own code. After a fatal one its screens can't be trusted to work. */
  onAppError(listener: (error: unknown, isFatal: boolean) => void): void
  /**
   * An error of the system's own layer, as text. The system ends the app over it as ever, so the
   * listener hears of it at the next start.
   */
  onSystemError(listener: (text: string) => void): void
}
