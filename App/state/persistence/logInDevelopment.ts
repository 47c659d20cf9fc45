/**
 * Prints a note about the saved state to the console, in development only.
 */
export function logInDevelopment(line: string, detail?: unknown): void {
  if (__DEV__) console.debug(`Saved state: ${line}`, detail ?? '')
}
