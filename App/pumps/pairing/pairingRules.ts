/** Which devices are pumps of the chosen model, and what a found pump is registered as. */
import { type ScannedDevice } from '#/platform/bluetooth'
import { GlobalConstants } from '#/shell/constants'
import { getManufacturerData } from '#/shell/pumps'
import { type PumpVariant } from '#/state/home/pumpLink'
import { type PumpRecord } from '#/state/serverRecords'

import { firstMatch, has, hasJoined, joined, type NameRule, unspaced } from '../catalogue/nameRules'

export const isCalyra = has('calyra')

function isOfModel(advertised: string, model: string): boolean {
  const name = advertised === 'calyra' && model === 'Handsfree' ? 'Calyra Handsfree' : advertised
  if (!joined(name)) return false
  return unspaced(name).includes(unspaced(model)) || model.toLowerCase().includes(joined(name))
}

/** The hands-free models advertise as their siblings do: only the user's choice tells them apart. */
function handsFreeName(localName: string, model: string): string | undefined {
  if (model === 'Handsfree' && localName.includes('calyra')) return 'Calyra Hands-free'
  if (model === 'OrrinTavloHF' && has('tavlo')(localName)) return 'Orrin Tavlo Hands-free'
  return undefined
}

/** The device under the name of its model, or nothing if it is no pump of that model. */
export function asFoundPump(device: ScannedDevice, model: string): ScannedDevice | undefined {
  if (!device.localName || !isOfModel(device.name ?? '', model)) return undefined
  const name = handsFreeName(device.localName, model)
  return name ? { ...device, name, localName: name } : device
}

function displayName(name: string): string {
  if (has('unaro', 'bivra')(name)) return name
  if (hasJoined('calyrahands')(name)) return 'Calyra Hands-free'
  return isCalyra(name) ? 'Calyra Pliva' : name
}

/** What the advertisement says of a pump. Without an id in it, the pump could never be found again. */
export function advertisedRecord(device: ScannedDevice): PumpRecord | undefined {
  const name = device.name ?? ''
  const pumpId = getManufacturerData(device.manufacturerData, name)
  if (!pumpId) return undefined
  const pumpType = isCalyra(name)
    ? GlobalConstants.LUNOVA_KORVAS_SERICE_UUID_PLIVA
    : GlobalConstants.LUNOVA_KORVAS_SERICE_UUID_VERDANE
  return { pumpId, pumpType, name: displayName(name) }
}

const variants: NameRule<PumpVariant>[] = [
  [hasJoined('calyrahands'), 'handsfree'],
  [has('pliva'), 'pliva'],
  [hasJoined('tavlohf', 'tavlohands'), 'tavlohf'],
  [has('tavlo'), 'tavlo'],
]

/** Only for the models that the link can't tell by their advertisement. */
export const variantOf = (registeredName: string) => firstMatch(variants, registeredName)

const pumpUsers: NameRule<string>[] = [
  [has('verdane'), 'verdane_user'],
  [hasJoined('calyrahands'), 'hands-free'],
  [isCalyra, 'calyra_pliva_user'],
  [has('tavlo'), 'orrin_user'],
]

/** What analytics calls the owner of such a pump. */
export const pumpUserOf = (registeredName: string) => firstMatch(pumpUsers, registeredName)
