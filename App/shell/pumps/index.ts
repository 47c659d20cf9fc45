export { bits, convertNumberToBoolean, getManufacturerData, toHexString } from './advertisement'
export { glimraDeepLink, openGlimraApp } from './companionApp'
export { type PumpModelKey } from './modelKeys'
export { pumpSetupRoute } from './pumpSetup'
export { getActualName, getNonDeletedPumps, pumpExitInPairedDevices } from './pairedPumps'
export {
  checkData,
  formatSizeUnits,
  imageDownload,
  removeDuplicates,
  stopDownloadingTutorials,
  type PumpTutorialItem,
} from './tutorials'
