/*
 * Turns a model's name into the variant and the server record of a pump that can't tell them
 * itself.
 */
import { getManufacturerData } from '#/shell/pumps'
import { type PumpVariant } from '#/state/home/pumpLink'
import { type PumpRecord } from '#/state/serverRecords'

import { firstMatch, has, type NameRule } from '../catalogue/nameRules'

/**
 * The order matters, as the first rule that fits wins: a name with strideoproplushf in it also
 * holds strideoproplus, strideopro and strideo, so the longer ones must come first.
 */
const models: NameRule<readonly [variant: PumpVariant, name: string, modelNumber: string]>[] = [
  [
    has('strideoproplushf'),
    ['StrideoProPlusHF', 'Strideo Pro Plus Hands Free', 'StrideoProPlusHF'],
  ],
  [has('strideoproplus'), ['StrideoProPlus', 'Strideo Pro Plus', 'StrideoProPlus']],
  [has('strideopro'), ['StrideoPro', 'Strideo Pro', 'StrideoPro']],
  [has('strideo'), ['Strideo', 'Strideo Hands-free', 'strideo']],
  [has('glimra'), ['Glimra', 'Glimra Ondrel', 'glimra']],
]

/** A pump without Bluetooth is known by its model alone, so all pumps of a model have the same id. */
export function manualPump(key: string): { variant: PumpVariant; record: PumpRecord } {
  // An unlisted key stands for itself: 'Abc' gives the variant and name 'Abc' and the model number
  // 'abc'.
  const [variant, name, modelNumber] = firstMatch(models, key) ?? [key, key, key.toLowerCase()]
  const record = {
    pumpId: getManufacturerData(modelNumber, modelNumber) ?? '',
    name,
    modelNumber,
    pumpType: '',
    serialNumber: '',
    firmwareRevision: '',
    hardwareRevision: '',
    softwareRevision: '',
  }
  return { variant, record }
}
