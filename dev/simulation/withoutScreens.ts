/** Stands for each module that exports views too: all that the simulated app takes from them. */
export { ToastMessage } from '#/components/toast/ToastMessage'
export { clearStoreAfterApiCall } from '#/sessions/pumping/clearForm'
export { isLongOver } from '#/sessions/pumping/linked/offeredSession'
export { containerOf, dataOfEntry, entryOf, formOf } from '#/sessions/pumping/pumpingForm'
export { clearAlbumCache } from '#/components/trackingPicture/storedPicture'

/** Nothing was shown. */
export const forgetPhotos = async () => undefined
