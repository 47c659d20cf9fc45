/** Hands an address to the system: the browser, the mail program, another app. */
export interface Links {
  canOpen(address: string): Promise<boolean>
  open(address: string): Promise<void>
}
