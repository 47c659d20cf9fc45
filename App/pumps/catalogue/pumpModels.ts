/**
 * The maker's pump models. Every function takes free text: a model's key, the name that a pump
 * advertises, or the name under which it is registered. Some names hold the word of another model
 * ("Calyra Hands-free"), so the order of the rules matters: the first that matches decides.
 */
import { Analytics } from '#/shell/analytics'
import { Constants } from '#/shell/constants'
import { type PumpModelKey } from '#/shell/pumps'

import { analyticsTypes } from './analyticsTypes'
import { firstMatch, has, hasJoined, hasUnspaced, type NameRule, type NameTest } from './nameRules'

const isCalyraHandsFree = hasJoined('calyrahands')
const isTavloHandsFree = hasUnspaced('tavlohf', 'tavlohands')
const isLinkedCalyra: NameTest = (name) => has('calyra')(name) && !has('calyramini')(name)

const displayNames: NameRule<string>[] = [
  [has('verdane'), 'Verdane'],
  [has('unaro'), 'Unaro Hands-free'],
  [has('bivra'), 'Bivra Hands-free'],
  [isCalyraHandsFree, 'Calyra Hands-free'],
  [isLinkedCalyra, 'Calyra Pliva'],
  [isTavloHandsFree, 'Orrin Tavlo Hands-free'],
  [has('tavlo'), 'Orrin Tavlo'],
  [has('hands'), 'Calyra Hands-free'],
  [has('strideoproplushf'), 'Strideo Pro+ Hands-free'],
  [has('strideoproplus'), 'Strideo Pro+'],
  [has('strideopro'), 'Strideo Pro'],
  [has('strideo'), 'Strideo Hands-free'],
  [has('glimra'), 'Glimra Ondrel'],
]

/** The name that the user sees. */
export function deviceName(name: string): string {
  return firstMatch(displayNames, name) ?? name
}

const pictures: NameRule<PumpModelKey>[] = [
  [has('verdane'), 'Verdane'],
  [has('unaro'), 'UnaroHandsfree'],
  [has('bivra'), 'BivraHandsfree'],
  [hasUnspaced('strideoproplushf', 'strideoproplushands'), 'StrideoProPlusHF'],
  [hasUnspaced('strideoproplus'), 'StrideoProPlus'],
  [hasUnspaced('strideopro'), 'StrideoPro'],
  [has('strideo'), 'Strideo'],
  [has('calyrapliva'), 'CalyraPliva'],
  [isTavloHandsFree, 'OrrinTavloHF'],
  [has('tavlo'), 'OrrinTavlo'],
  [has('hands'), 'Handsfree'],
  [has('glimra'), 'Glimra'],
  [has('sorvena'), 'Sorvena'],
  [has('calyramini'), 'CalyraMini'],
  [has('kinvo'), 'Kinvo'],
]

const animatedModels: readonly PumpModelKey[] = [
  'Handsfree',
  'OrrinTavloHF',
  'UnaroHandsfree',
  'BivraHandsfree',
  'Strideo',
]

/** Which model's drawing stands for the name, and whether it moves. `PumpPicture` shows it in the current theme. */
export function deviceImage(name: string, animated = false) {
  const model = firstMatch(pictures, name) ?? 'CalyraPliva'
  return { model, isAnimated: animated && animatedModels.includes(model) }
}

const modelKeys: NameRule<PumpModelKey>[] = [
  [has('pliva'), 'CalyraPliva'],
  [hasUnspaced('tavlohands'), 'OrrinTavloHF'],
  [has('tavlo'), 'OrrinTavlo'],
  [has('unaro'), 'UnaroHandsfree'],
  [has('bivra'), 'BivraHandsfree'],
  [hasUnspaced('strideoproplushf', 'strideoproplushands'), 'StrideoProPlusHF'],
  [hasUnspaced('strideoproplus'), 'StrideoProPlus'],
  [hasUnspaced('strideopro'), 'StrideoPro'],
  [hasUnspaced('strideo'), 'Strideo'],
  [has('hands'), 'Handsfree'],
  [has('verdane'), 'Verdane'],
  [has('glimra'), 'Glimra'],
]

/** The key of a registered pump's model. The other models are registered under their key. */
export function getPumpName(registeredName: string): string {
  return firstMatch(modelKeys, registeredName) ?? registeredName
}

const isSimpleModel = has('sorvena', 'calyramini', 'kinvo')
export const isStrideo = hasUnspaced('strideo')
/** Steered by an app of its own. */
export const isGlimra = has('glimra')

/** It has no Bluetooth link to this app. */
export const isManualPump: NameTest = (name) =>
  isStrideo(name) || isGlimra(name) || isSimpleModel(name)

export const hasFrontPanelPage: NameTest = (name) => !isSimpleModel(name)

const analyticsNames: NameRule<string>[] = [
  [has('verdane'), analyticsTypes.verdane],
  [has('unaro'), analyticsTypes.unaro],
  [has('bivra'), analyticsTypes.bivra],
  [has('strideo'), analyticsTypes.strideo],
  [isCalyraHandsFree, analyticsTypes.handsfree],
  [isLinkedCalyra, analyticsTypes.pliva],
  [isTavloHandsFree, analyticsTypes.tavlohf],
  [has('tavlo'), analyticsTypes.tavlo],
  [has('glimra'), analyticsTypes.glimra],
]

/** Tells analytics of a pairing. */
export async function pumpPairingEvents(name: string): Promise<void> {
  const pumpType = firstMatch(analyticsNames, name)
  const parameters = { successful_pairing: 1, ...(pumpType && { pump_type: pumpType }) }
  await new Analytics().logEvent(Constants.PAIR_SUCCESSFULLY, parameters).catch(() => undefined)
}
