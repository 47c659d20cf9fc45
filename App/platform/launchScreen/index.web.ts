/** The mark that the page shows (`public/index.html`) until the app draws over it. */
export const launchScreen = {
  keep(): void {},
  hide(): void {
    document.getElementById('mark')?.remove()
  },
}
