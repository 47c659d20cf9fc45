/** A JSON object. What the fields mean is the business of `App/outside/watch`. */
export type WatchMessage = {
  type: string
  data: object
  errorMessage?: string
  tracking_id?: string
}

/**
 * @param message Whatever the watch has sent, unchecked: an object, or JSON text.
 * @param reply Answers this very message. Only on iOS, and only for a message whose sender waits.
 */
export type WatchListener = (message: unknown, reply?: (answer: WatchMessage) => void) => void

/** The companion app on the user's smartwatch. */
export interface Watch {
  /** Returns the way to stop. */
  onMessage(listener: WatchListener): () => void
  /** Drops the message if there is no watch to take it. */
  send(message: WatchMessage): Promise<void>
}
