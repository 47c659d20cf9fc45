/** On phones a page shares the app's cookies, and can change them for as long as it is open. */
let pages = 0

/** A page has loaded, or its view has closed. */
export function notePage(): void {
  pages += 1
}

export const countPages = () => pages
