export { returnToInterruptedPhoto, useInterruptedPhoto } from './interruptedPhoto'
export { checkPermission, requestPermission, showPermissionDeniedAlert } from './mediaPermissions'
export { photoSource, type PhotoSource } from './photoSource'
export {
  accountSignal,
  addressOfPicture,
  cachePathOf,
  clearAlbumCache,
  downloadPicture,
  findCopy,
  serverAddressOf,
} from './storedPicture'
export { type NoPicture, TrackingPicture } from './TrackingPicture'
