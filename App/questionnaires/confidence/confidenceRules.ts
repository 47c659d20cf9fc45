import { t } from '#/i18n'

const stars = ['one_star', 'two_star', 'three_star', 'four_star', 'five_star'] as const

export const steps = [1, 2, 3, 4, 5] as const

/** The server is told a step by this text, in the app's language. */
export function getValueFormat(step: number): string {
  return t(`breastfeeding_confidence.${stars[step - 1] ?? 'one_star'}`)
}

/** The step under a finger that is `x` from the slider's left edge. */
export function stepAt(x: number, width: number, isRtl: boolean): number {
  const part = (isRtl ? width - x : x) / width
  return Math.min(Math.max(Math.ceil(part * steps.length), 1), steps.length)
}

export interface Ratings {
  /** The chosen step, by the position of the question. */
  chosen: Readonly<Partial<Record<number, number>>>
  shownCount: number
}

export const noRatings: Ratings = { chosen: {}, shownCount: 1 }

/** Every answer shows one more question, a changed one too. */
export function rate({ chosen, shownCount }: Ratings, position: number, step: number): Ratings {
  return { chosen: { ...chosen, [position]: step }, shownCount: shownCount + 1 }
}
