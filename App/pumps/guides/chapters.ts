/** A tutorial is a list of scenes, which the user sees as chapters. */
import { type PumpTutorialItem, removeDuplicates } from '#/shell/pumps'

import { firstMatch, has, hasUnspaced, type NameRule } from '../catalogue/nameRules'

/** Whose tutorial it is: the model's key, and the user's locale. */
export interface Tutorial {
  pumpName: string
  locale: string
}

export interface Chapter {
  /** It gives the chapter its id, title and cover. */
  first: PumpTutorialItem
  scenes: PumpTutorialItem[]
  isDownloaded: boolean
}

export function inSceneOrder<Scene extends { scenesId: string }>(
  scenes: readonly Scene[],
): Scene[] {
  return [...scenes].sort((a, b) => Number(a.scenesId) - Number(b.scenesId))
}

export function chaptersOf(list: readonly PumpTutorialItem[]): Chapter[] {
  const ordered = inSceneOrder(list).sort((a, b) => Number(a.chaptersId) - Number(b.chaptersId))
  return removeDuplicates(ordered).map((first) => {
    const scenes = ordered.filter(({ chaptersId }) => chaptersId === first.chaptersId)
    return { first, scenes, isDownloaded: scenes.every(({ downloaded }) => downloaded) }
  })
}

export const withoutTags = (content: string) => content.replace(/<[^>]*>/g, '')

const eventParameters: NameRule<string>[] = [
  [hasUnspaced('strideo', 'tavlohands'), 'strideo'],
  [has('unaro', 'bivra'), 'unarohandsfree'],
  [has('hands'), 'hands_free'],
]

/** What analytics is told when a chapter is opened. */
export function openingParameters(deviceName: string, chaptersId: string): Record<string, string> {
  const parameter = firstMatch(eventParameters, deviceName)
  return parameter ? { [parameter]: `chapter${chaptersId}` } : {}
}
