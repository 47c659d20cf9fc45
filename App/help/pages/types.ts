/** The legal pages of one language, each as the HTML inside its body. */
export interface LegalTexts {
  /** "{{link}}" stands for the link to the maker's own privacy page. */
  terms: string
  imprint: string
}

/** A page that ships with the app, before it has its colours and its typeface. */
export interface Page {
  language: string
  body: string
}
