/** On a phone the system starts the registered root component by itself and this page is all there is. */
export function isPageOfItsOwn(): boolean {
  return true
}

export function startRootComponent(_name: string): void {}
