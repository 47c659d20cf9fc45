import { button, paragraph, showDialog } from '../standIns/systemDialog'
import { type StoreReview } from './types'

export type { StoreReview }

export const storeReview: StoreReview = {
  isAvailable: async () => true,
  request: () =>
    new Promise((resolve) => {
      const dialog = showDialog(
        'Rate this app',
        paragraph('☆ ☆ ☆ ☆ ☆\nOn a phone, the app store asks for its stars here.'),
        button('Close', () => dialog.close()),
      )
      dialog.addEventListener('close', () => resolve())
    }),
}
