/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const nb: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>Denne siden er en plassholder.</strong> Den er ikke en personvernerklæring og inneholder ingen vilkår.</p>
    <h1>Personvern, informasjonskapsler og bruksvilkår</h1>
    <p>Produsentens egen tekst kommer her før appen lanseres.</p>
    <p><a href="{{link}}">Åpne produsentens personvernside</a></p>`,

  imprint: `
    <p class="placeholder"><strong>Denne siden er en plassholder.</strong> Den er ikke en juridisk erklæring.</p>
    <h1>Utgiver av denne appen</h1>
    <p>Opplysninger om produsenten kommer her før appen lanseres.</p>`,
}
