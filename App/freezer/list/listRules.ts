/** Which containers a list shows, in which order, and how much they hold. */
import { readNumber } from '#/components/input/typedNumber'
import { notChosen, type Volume } from '#/services/milk'
import { volumeIn } from '#/services/milk/amounts'
import { newestFirst } from '#/shell/dates'
import { type VirtualFreezerSchema } from '#/storage/records'

export const allTypes = 0

export interface MilkFilter {
  location: number
  containerType: number
  /** As typed. */
  tray: string
}

export const noFilter: MilkFilter = { location: notChosen, containerType: allTypes, tray: '' }

type Placed = Pick<VirtualFreezerSchema, 'location' | 'containerType' | 'tray'>

export function matches(filter: MilkFilter, { location, containerType, tray }: Placed): boolean {
  return (
    (filter.location === notChosen || filter.location === location) &&
    (filter.containerType === allTypes || filter.containerType === containerType) &&
    (filter.tray === '' || readNumber(filter.tray) === tray)
  )
}

/** The newest first. Containers of the same time keep one order, so that no row jumps. */
export function inListOrder<Item extends { id: string; trackAt: string }>(items: readonly Item[]) {
  return newestFirst([...items].sort((one, other) => (one.id < other.id ? -1 : 1)))
}

/** In the user's unit, rounded as the cards show it. */
export function amountIn(shownUnit: string, { amount, unit }: Volume): number {
  return volumeIn(shownUnit, amount, unit)
}
