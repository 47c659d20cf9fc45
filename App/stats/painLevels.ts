import { t } from '#/i18n'

const names = ['none', 'very_mild', 'mild', 'medium', 'strong', 'very_strong'] as const

/** "" for a number that stands for no level. */
export function painName(painLevel: number): string {
  const name = names[painLevel]
  return name ? t(`stats_contraction.${name}`) : ''
}
