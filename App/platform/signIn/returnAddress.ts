/** Where the provider's pages return to. The build has to know the scheme of a phone's address. */
export function returnAddress(onPhones: string): string {
  return onPhones
}
