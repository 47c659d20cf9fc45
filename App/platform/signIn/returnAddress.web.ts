/** A browser returns to the app's own page. */
export function returnAddress(_onPhones: string): string {
  return `${window.location.origin}/`
}
