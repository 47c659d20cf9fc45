export { checkPermission, requestPermission, showPermissionDeniedAlert } from './mediaPermissions'
export { photoSource } from './photoSource'
export { type NoPicture, TrackingPicture } from './TrackingPicture'
