/** The figures that a badge card can name, and the sentence made of them. */
import { inForm, t } from '#/i18n'
import { GlobalConstants } from '#/shell/constants'
import { type BadgeName } from '#/shell/constants/badges'

const { BF_HOURS, BF_SESSIONS, PUMP_HOURS, PUMP_SESSIONS } = GlobalConstants

/** In the order in which they are offered, and named to analytics. */
const allFigures = [
  { code: BF_HOURS, kind: 'breastfeeding', label: 'fancy_configuration.breastfeeding_hours' },
  { code: BF_SESSIONS, kind: 'breastfeeding', label: 'fancy_configuration.breastfeeding_sessions' },
  { code: PUMP_HOURS, kind: 'pumping', label: 'fancy_configuration.pumping_hours_total' },
  { code: PUMP_SESSIONS, kind: 'pumping', label: 'fancy_configuration.pumping_sessions_total' },
] as const

export type FigureCode = (typeof allFigures)[number]['code']

export type Figures = Readonly<Record<FigureCode, number>>

interface Totals {
  count: number
  seconds: number
}

export function figuresOf(breastfeeding: Totals, pumping: Totals): Figures {
  return {
    [BF_HOURS]: Math.round(breastfeeding.seconds / 3600),
    [BF_SESSIONS]: breastfeeding.count,
    [PUMP_HOURS]: Math.round(pumping.seconds / 3600),
    [PUMP_SESSIONS]: pumping.count,
  }
}

export const optionsOf = (figures: Figures) => allFigures.filter(({ code }) => figures[code] > 0)

/** The chosen figures after a switch, always in the order of the offer. A third one is not accepted. */
export function toggled(chosen: readonly FigureCode[], pressed: FigureCode): readonly FigureCode[] {
  const next = allFigures
    .map(({ code }) => code)
    .filter((code) => chosen.includes(code) !== (code === pressed))
  return next.length > 2 ? chosen : next
}

/** The first one whose figures are all chosen is the card's. */
const sentences = [
  ['bf_hours_bf_sessions', [BF_HOURS, BF_SESSIONS]],
  ['bf_hours_pumping_hours', [BF_HOURS, PUMP_HOURS]],
  ['bf_hours_pumping_sessions', [BF_HOURS, PUMP_SESSIONS]],
  ['bf_sessions_pumping_hours', [BF_SESSIONS, PUMP_HOURS]],
  ['bf_sessions_pumping_sessions', [BF_SESSIONS, PUMP_SESSIONS]],
  ['pumping_hours_pumping_sessions', [PUMP_HOURS, PUMP_SESSIONS]],
  ['bf_hours', [BF_HOURS]],
  ['bf_sessions', [BF_SESSIONS]],
  ['pumping_hours', [PUMP_HOURS]],
  ['pumping_sessions', [PUMP_SESSIONS]],
] as const

const hours = (count: number) =>
  inForm(count, t(`fancy_configuration.${count > 1 ? 'hours' : 'hour'}`))
const sessions = (count: number) =>
  inForm(count, t(`fancy_configuration.${count > 1 ? 'sessions' : 'session'}`))

export function fancyScreenText(figures: Figures, chosen: readonly FigureCode[]): string {
  const [key] = sentences.find(([, codes]) => codes.every((code) => chosen.includes(code))) ?? []
  if (!key) return ''
  const [breastfeedingHours, bfHourText] = hours(figures[BF_HOURS])
  const [breastfeedingSessions, bfSessionText] = sessions(figures[BF_SESSIONS])
  const [pumpingHours, pumpHourText] = hours(figures[PUMP_HOURS])
  const [pumpingSessions, pumpSessionText] = sessions(figures[PUMP_SESSIONS])
  const sentence = t(`fancy_configuration.${key}`, {
    breastfeedingHours,
    bfHourText,
    breastfeedingSessions,
    bfSessionText,
    pumpingHours,
    pumpHourText,
    pumpingSessions,
    pumpSessionText,
  })
  // Where a number is a word, its digits leave a second blank.
  return sentence.replace(/ {2,}/g, ' ')
}

export const analyticsNames: Readonly<Record<BadgeName, string>> = {
  [GlobalConstants.SUPER_MOM]: 'supermom',
  [GlobalConstants.BREAST_MILK_ROCKSTAR]: 'bmrockstar',
  [GlobalConstants.NOURISHMENT_HERO]: 'nhero',
  [GlobalConstants.PUMPING_PRO]: 'ppro',
  [GlobalConstants.STAR_SUPPLIER]: 'stars',
  [GlobalConstants.BREAST_MILK_CHAMPION]: 'bmchamp',
  [GlobalConstants.LIQUID_GOLD_MVP]: 'lgmvp',
}
