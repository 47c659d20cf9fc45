/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const pt: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>Esta página é provisória.</strong> Não é uma política de privacidade nem contém termos de utilização.</p>
    <h1>Privacidade, cookies e termos de utilização</h1>
    <p>O texto do fabricante aparecerá aqui antes do lançamento da app.</p>
    <p><a href="{{link}}">Abrir a página de privacidade do fabricante</a></p>`,

  imprint: `
    <p class="placeholder"><strong>Esta página é provisória.</strong> Não é um aviso legal.</p>
    <h1>Responsável por esta app</h1>
    <p>Os dados do fabricante aparecerão aqui antes do lançamento da app.</p>`,
}
