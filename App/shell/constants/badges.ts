/** Titles of the badge cards, and what their screens report to analytics. */
export const badges = {
  SUPER_MOM: 'Super Mom',
  BREAST_MILK_ROCKSTAR: 'Breast Milk Rockstar',
  NOURISHMENT_HERO: 'Nourishment Hero',
  PUMPING_PRO: 'Pumping Pro',
  STAR_SUPPLIER: 'Star Supplier',
  BREAST_MILK_CHAMPION: 'Breast Milk Champion',
  LIQUID_GOLD_MVP: 'Liquid Gold MVP',
  BF_HOURS: 'bf_hours',
  BF_SESSIONS: 'bf_sessions',
  PUMP_HOURS: 'pump_hours',
  PUMP_SESSIONS: 'pump_sessions',
  FANCY_SCREEN: 'fancy_screen',
  FANCY_GENERATE_EVENT: 'fancy_generate',
  FANCY_SHARE_EVENT: 'fancy_share',
} as const

/** In the order of the picker. */
export const badgeNames = [
  badges.SUPER_MOM,
  badges.BREAST_MILK_ROCKSTAR,
  badges.NOURISHMENT_HERO,
  badges.PUMPING_PRO,
  badges.STAR_SUPPLIER,
  badges.BREAST_MILK_CHAMPION,
  badges.LIQUID_GOLD_MVP,
] as const

export type BadgeName = (typeof badgeNames)[number]
