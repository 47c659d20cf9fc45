export { FancyConfigurationScreen } from './badges/FancyConfigurationScreen'
export { FancyPreviewScreen } from './badges/FancyPreviewScreen'
export { AlbumScreen } from './grid/AlbumScreen'
export { IndividualPictureScreen } from './viewer/IndividualPictureScreen'
