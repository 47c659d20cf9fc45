import { twoDigits } from '#/shell/dates/moments'

const lastTwoDigits = (value: number) => twoDigits(Math.floor(value)).slice(-2)

/** HH:MM:SS. The hours keep their last two digits. */
export function timerText(seconds: number): string {
  return [seconds / 3600, (seconds / 60) % 60, seconds % 60].map(lastTwoDigits).join(':')
}
