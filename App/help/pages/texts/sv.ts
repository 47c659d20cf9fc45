/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const sv: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>Den här sidan är en platshållare.</strong> Den är ingen integritetspolicy och innehåller inga villkor.</p>
    <h1>Integritet, cookies och användarvillkor</h1>
    <p>Tillverkarens egen text kommer att stå här innan appen släpps.</p>
    <p><a href="{{link}}">Öppna tillverkarens integritetssida</a></p>`,

  imprint: `
    <p class="placeholder"><strong>Den här sidan är en platshållare.</strong> Den utgör inte juridisk information.</p>
    <h1>Appens utgivare</h1>
    <p>Tillverkarens uppgifter kommer att stå här innan appen släpps.</p>`,
}
