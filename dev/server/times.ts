/** Times as entries write them, in the zone of this machine: "YYYY-MM-DDTHH:mm:ss+HH:mm". */
export const minute = 60_000
export const hour = 60 * minute
export const day = 24 * hour

const two = (value: number) => String(Math.trunc(value)).padStart(2, '0')

export function localTime(time: number): string {
  const offset = -new Date(time).getTimezoneOffset()
  const written = new Date(time + offset * minute).toISOString().slice(0, 19)
  const distance = Math.abs(offset)
  return `${written}${offset < 0 ? '-' : '+'}${two(distance / 60)}:${two(distance % 60)}`
}

export function localDate(time: number): string {
  return localTime(time).slice(0, 10)
}
