/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const nl: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>Dit is een tijdelijke pagina.</strong> Het is geen privacybeleid en er staan geen voorwaarden op.</p>
    <h1>Privacy, cookies en gebruiksvoorwaarden</h1>
    <p>Voordat de app uitkomt, verschijnt hier de eigen tekst van de fabrikant.</p>
    <p><a href="{{link}}">Open de privacypagina van de fabrikant</a></p>`,

  imprint: `
    <p class="placeholder"><strong>Dit is een tijdelijke pagina.</strong> Het is geen juridische kennisgeving.</p>
    <h1>Uitgever van deze app</h1>
    <p>Voordat de app uitkomt, verschijnen hier de gegevens van de fabrikant.</p>`,
}
