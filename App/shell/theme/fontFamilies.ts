/** The app's two cuts. A script that they lack is drawn in the phone's own typeface. */
export const regularFamily = 'FuturaSBLunova-Book'
export const boldFamily = 'FuturaSBLunova-DemiBold'
