import { version } from '../../package.json'

/** The version of the app that its news and its support know. */
export function getPackageVersion(): string {
  return version
}

/**
 * Calls `action` once a burst of calls has been over for `wait` milliseconds, with the last arguments.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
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

function silent(..._details: readonly unknown[]): void {}

/**
 * Diagnostics of the root services, switched off.
 * Kept for the maker, who named it; the app doesn't use it yet.
 */
export const logger = { log: silent, warn: silent, error: silent } as const
