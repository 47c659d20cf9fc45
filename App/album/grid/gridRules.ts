import { GlobalConstants } from '#/shell/constants'
import { type Tracking } from '#/storage/records'

export const tilesPerRow = 3

const mostShared = 10

export function inRows<Item>(items: readonly Item[]): Item[][] {
  return Array.from({ length: Math.ceil(items.length / tilesPerRow) }, (_, row) =>
    items.slice(row * tilesPerRow, (row + 1) * tilesPerRow),
  )
}

/** The selection after a press on a tile, in the order chosen. A full one takes no more. */
export function toggled(selection: readonly string[], id: string): readonly string[] {
  if (selection.includes(id)) return selection.filter((other) => other !== id)
  return selection.length < mostShared ? [...selection, id] : selection
}

const typeWords: Readonly<Record<number, string>> = {
  [GlobalConstants.TRACKING_TYPE_BREASTFEEDING]: 'Feeding',
  [GlobalConstants.TRACKING_TYPE_PUMPING]: 'Pumping',
  [GlobalConstants.TRACKING_TYPE_BOTTLE]: 'Bottle',
  [GlobalConstants.TRACKING_TYPE_DIAPER]: 'Nappy',
  [GlobalConstants.TRACKING_TYPE_SLEEP]: 'Sleep',
  [GlobalConstants.TRACKING_TYPE_WEIGHT]: 'Weight',
  [GlobalConstants.TRACKING_TYPE_GROWTH]: 'Growth',
  [GlobalConstants.TRACKING_TYPE_PICTURE]: 'Picture',
}

/** What a screen reader says of a tile. The word for the type is the same in every language. */
export function tileLabel(beginning: string, { trackingType, trackAt }: Tracking): string {
  return [beginning, typeWords[trackingType] ?? 'Contraction', trackAt].join('_')
}
