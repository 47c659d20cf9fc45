/** Calls `action` once a burst of calls has been over for `wait` milliseconds, with the last arguments. */
export function debounce<Arguments extends readonly unknown[]>(
  action: (...args: Arguments) => void,
  wait: number,
): (...args: Arguments) => void {
  let timer: ReturnType<typeof setTimeout> | undefined
  return (...args) => {
    clearTimeout(timer)
    timer = setTimeout(() => action(...args), wait)
  }
}
