/** Durations as texts in the user's language: "1 h 30 min". */
import { t } from '#/i18n'

/** Seconds, as the statistics show them: in minutes, and never less than one of a session that ran. */
export function convertSecToHourMin(seconds: number): string {
  const minute = t('stats_breastfeeding.mins')
  if (seconds === 0) return `0 ${minute}`
  if (seconds < 60) return `1 ${minute}`
  const hours = Math.floor(seconds / 3600)
  const minutes = Math.floor((seconds % 3600) / 60)
  const rounded = seconds % 60 >= 30 ? minutes + 1 : minutes
  if (rounded === 60) return convertSecToHourMin((hours + 1) * 3600)
  if (hours === 0) return `${rounded} ${minute}`
  if (minutes === 0) return `${hours} ${hours === 1 ? t('time.hour') : t('time.hours')}`
  return `${hours} ${t('time.h')} ${rounded} ${minute}`
}

export function convertMinToHours(minutes: number): string {
  return minutesText(minutes, t('time.hour'))
}

/** Takes minutes, whatever its name says. Kept for the maker, who named it; the app doesn't use it yet. */
export function convertSecToHours(minutes: number): string {
  return minutesText(minutes, t('time.hours'))
}

function minutesText(total: number, wholeHours: string): string {
  const hours = Math.floor(total / 60)
  const minutes = Math.round(total % 60)
  if (hours === 0 && minutes < 60) return `${minutes} ${t('time.min')}`
  if (minutes === 0) return `${hours} ${wholeHours}`
  return `${hours} ${t('time.h')} ${minutes} ${t('time.min')}`
}

/** Every part that is not zero, from days to seconds. */
export function convertSecondsToMinHours(seconds: number): string {
  const whole = Math.max(0, Math.trunc(seconds))
  const parts = [
    [Math.floor(whole / 86_400), t('time.d')],
    [Math.floor(whole / 3600) % 24, t('time.h')],
    [Math.floor(whole / 60) % 60, t('time.min')],
    [whole % 60, t('time.sec')],
  ] as const
  const texts = parts.filter(([count]) => count > 0).map(([count, unit]) => `${count} ${unit}`)
  return texts.join(' ') || `0 ${t('time.sec')}`
}

/** Whole minutes, but never 0 for a session that ran. */
export function convertSecToMinutes(seconds: number): number {
  return seconds > 0 && seconds < 60 ? 1 : Math.floor((seconds + 30) / 60)
}
