/** The app store's own request for a rating, shown over the app. */
export interface StoreReview {
  isAvailable(): Promise<boolean>
  /** The system decides whether anything shows, and doesn't tell what the user did. */
  request(): Promise<void>
}
