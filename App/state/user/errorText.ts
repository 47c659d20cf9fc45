import { type ErrorAnswer } from '../requests'

/** Error 10 comes with the server's own words for the user; every other one has this fixed text. */
export function errorText(
  error?: ErrorAnswer,
  codes: readonly ErrorAnswer['code'][] = ['10'],
): string | undefined {
  return error && codes.includes(error.code) ? error.label : 'something'
}
