import { GlobalConstants } from '#/shell/constants'
import { type MotherProfileSchema } from '#/storage/records'

/** What the user can change on her profile's page. */
export type ProfileForm = Pick<MotherProfileSchema, 'name' | 'backToWorkDate' | 'backToWorkStatus'>

export const backToWork = { dateChosen: 1, notPlanned: -1, notKnown: -2 } as const

/** A date wins over whatever the status says. */
export function shownPlan({ backToWorkDate, backToWorkStatus }: ProfileForm) {
  const date = /^\d{4}-\d\d-\d\d/.exec(backToWorkDate ?? '')?.[0] ?? ''
  return { date, choice: date ? undefined : (backToWorkStatus ?? undefined) }
}

const linkOfRegion = {
  US: 'us_link',
  CA: 'can_link',
  GB: 'gb_link',
  AU: 'aus_link',
  IN: 'ind_link',
  CH: 'swiz_link',
  DE: 'germany_link',
  FR: 'france_link',
  IT: 'italy_link',
  ES: 'spain_link',
  RU: 'russia_link',
  PL: 'poland_link',
  SE: 'sweden_link',
  DK: 'denmark_link',
  NO: 'norway_link',
  PT: 'portuguese_link',
} as const

const getLink = (region: string) =>
  Object.entries(linkOfRegion).find(([code]) => code === region)?.[1] ?? 'other_link'

/** The keys, in "mom_information", of the privacy line that goes with the deletion of an account. */
export function privacyTexts(market: string | null | undefined, region: string) {
  if (market === GlobalConstants.US_MARKET) return { text: 'us', link: 'us_link' } as const
  if (market === GlobalConstants.CANADA_MARKET) return { text: 'canada', link: 'can_link' } as const
  return { text: 'other', link: getLink(region) } as const
}
