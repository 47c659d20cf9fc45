export {
  cmToIn,
  cmToMm,
  convertMLIntoOZ,
  convertMlToOz,
  convertOZIntoML,
  gramToKg,
  inToCm,
  kgToGram,
  kgToLbs,
  lbsToKg,
  mlToOz,
  mmToCm,
  ozToMl,
  roundToNearest,
  type Amount,
  roundTo,
} from './conversions'
export {
  heightConversionHandler,
  volumeConversionHandler,
  weightConversionHandler,
} from './shownAmounts'
export {
  getHeightMaxvalue,
  getHeightUnits,
  getVolumeMaxValue,
  getVolumeUnits,
  getWeightMaxvalue,
  getWeightUnits,
} from './unitSystem'
