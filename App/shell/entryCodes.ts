/** The numbers by which entries and containers of milk name a choice. */

/** What was in a nappy. */
export const batchTypes = { pee: 1, poo: 2, both: 3 } as const

/** What was in a bottle. */
export const feedTypes = { breastMilk: 1, formula: 2, mix: 3 } as const

/** The feed type of a bottle that came from the milk store. */
export const storedMilkFeed = 4

/** The side on which a feed or a pumping session ended: an entry's `lastBreast`. */
export const endingSides = { left: 1, right: 2, both: 3 } as const

export const Location = { fridge: 1, freezer: 2 } as const

export const ContainerType = { bottle: 1, bag: 2 } as const

/** How a nappy is counted, named and drawn. An unknown number counts as both. */
export function nappyContent(batchType: number): keyof typeof batchTypes {
  if (batchType === batchTypes.pee) return 'pee'
  return batchType === batchTypes.poo ? 'poo' : 'both'
}

/** How a bottle is counted and drawn. Stored milk and an unknown number count as breast milk. */
export function bottleContent(feedType: number): keyof typeof feedTypes {
  if (feedType === feedTypes.formula) return 'formula'
  return feedType === feedTypes.mix ? 'mix' : 'breastMilk'
}

/** The ending side of a pumping session: both, unless one is named. */
export function pumpedSide(lastBreast: number | undefined): number {
  return Object.values(endingSides).find((side) => side === lastBreast) ?? endingSides.both
}
