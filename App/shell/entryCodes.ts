/** The numbers by which an entry says what was in a nappy, and what in a bottle. */

export const batchTypes = { pee: 1, poo: 2, both: 3 } as const

export const feedTypes = { breastMilk: 1, formula: 2, mix: 3 } as const

/** The feed type of a bottle that came from the milk store. */
export const storedMilkFeed = 4
