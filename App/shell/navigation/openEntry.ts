import { GlobalConstants } from '#/shell/constants'
import { type AppNavigation } from '#/shell/navigation'
import { type MotherTracking, type Tracking } from '#/storage/records'

const editScreens = {
  [GlobalConstants.TRACKING_TYPE_BREASTFEEDING]: 'EditBreastfeedingScreen',
  [GlobalConstants.TRACKING_TYPE_PUMPING]: 'EditPumpingScreen',
  [GlobalConstants.TRACKING_TYPE_BOTTLE]: 'EditBottleTrackingScreen',
  [GlobalConstants.TRACKING_TYPE_DIAPER]: 'EditNappyTrackingScreen',
  [GlobalConstants.TRACKING_TYPE_SLEEP]: 'EditSleepScreen',
  [GlobalConstants.TRACKING_TYPE_WEIGHT]: 'EditWeightScreen',
  [GlobalConstants.TRACKING_TYPE_GROWTH]: 'EditGrowthScreen',
  [GlobalConstants.TRACKING_TYPE_PICTURE]: 'EditPictureTrackingScreen',
} as const

const isContraction = (entry: Tracking): entry is MotherTracking => entry.isMother

const hasScreen = (type: number): type is keyof typeof editScreens => type in editScreens

/** Shows an entry in the screen of its kind. One of a kind that this app doesn't know stays closed. */
export function editScreenRedirection(
  { navigate }: AppNavigation,
  entry: Tracking,
  isEditable: boolean,
): void {
  const { trackingType } = entry
  if (isContraction(entry)) navigate('EditContractionScreen', { item: entry })
  else if (hasScreen(trackingType)) navigate(editScreens[trackingType], { item: entry, isEditable })
}
