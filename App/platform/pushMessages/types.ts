/** A message that the maker's server sends to the phone. */
export interface PushMessage {
  data: unknown
}

export interface PushMessages {
  /** Messages that arrive while the app is not in front. To be called while the entry is loading. */
  onBackgroundMessage(handler: (message: PushMessage) => void): void
}
