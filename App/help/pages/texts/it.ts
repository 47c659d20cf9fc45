/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const it: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>Questa pagina è provvisoria.</strong> Non è un’informativa sulla privacy e non contiene condizioni d’uso.</p>
    <h1>Privacy, cookie e condizioni d’uso</h1>
    <p>Il testo del produttore comparirà qui prima della pubblicazione dell’app.</p>
    <p><a href="{{link}}">Apri la pagina del produttore sulla privacy</a></p>`,

  imprint: `
    <p class="placeholder"><strong>Questa pagina è provvisoria.</strong> Non ha valore di nota legale.</p>
    <h1>Editore dell’app</h1>
    <p>I dati del produttore compariranno qui prima della pubblicazione dell’app.</p>`,
}
