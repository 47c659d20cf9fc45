export { checkPermission, requestPermission, showPermissionDeniedAlert } from './mediaPermissions'
export { photoSource, type PhotoSource } from './photoSource'
export { addressOfPicture, cachePathOf, findCopy, serverAddressOf } from './storedPicture'
export { type NoPicture, TrackingPicture } from './TrackingPicture'
