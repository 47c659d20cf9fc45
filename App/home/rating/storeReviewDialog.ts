import { storeReview } from '#/platform/storeReview'
import { presentSystemView } from '#/platform/systemViews'

/** Hands over to the app store's request for a rating. Where there is none, nothing happens. */
export async function storeReviewDialog(): Promise<void> {
  try {
    if (!(await storeReview.isAvailable())) return
    await presentSystemView(storeReview.request)
    console.log('The in-app review was requested')
  } catch (error) {
    console.log('The in-app review failed', error)
  }
}
