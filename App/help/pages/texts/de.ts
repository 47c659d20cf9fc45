/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const de: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>Diese Seite ist ein Platzhalter.</strong> Sie ist keine Datenschutzerklärung und enthält keine Nutzungsbedingungen.</p>
    <h1>Datenschutz, Cookies und Nutzungsbedingungen</h1>
    <p>Hier erscheint der Text des Herstellers, bevor die App veröffentlicht wird.</p>
    <p><a href="{{link}}">Datenschutzseite des Herstellers öffnen</a></p>`,

  imprint: `
    <p class="placeholder"><strong>Diese Seite ist ein Platzhalter.</strong> Sie ist kein Impressum im rechtlichen Sinn.</p>
    <h1>Anbieter dieser App</h1>
    <p>Hier erscheinen die Angaben des Herstellers, bevor die App veröffentlicht wird.</p>`,
}
