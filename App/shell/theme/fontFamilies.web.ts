/** A browser falls back to a serif typeface for a script that the app's cuts lack, unless told otherwise. */
export const regularFamily = 'FuturaSBLunova-Book, System'
export const boldFamily = 'FuturaSBLunova-DemiBold, System'
