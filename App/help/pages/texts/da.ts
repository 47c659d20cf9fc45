/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const da: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>Denne side er en pladsholder.</strong> Den er ikke en privatlivspolitik og indeholder ingen vilkår.</p>
    <h1>Privatliv, cookies og brugsvilkår</h1>
    <p>Producentens egen tekst kommer til at stå her, før appen udgives.</p>
    <p><a href="{{link}}">Åbn producentens side om privatliv</a></p>`,

  imprint: `
    <p class="placeholder"><strong>Denne side er en pladsholder.</strong> Den er ikke en juridisk meddelelse.</p>
    <h1>Udgiver af denne app</h1>
    <p>Producentens oplysninger kommer til at stå her, før appen udgives.</p>`,
}
