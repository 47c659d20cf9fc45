/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const es: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>Esta página es provisional.</strong> No es una política de privacidad ni contiene condiciones de uso.</p>
    <h1>Privacidad, cookies y condiciones de uso</h1>
    <p>El texto del fabricante aparecerá aquí antes de que se publique la app.</p>
    <p><a href="{{link}}">Abrir la página de privacidad del fabricante</a></p>`,

  imprint: `
    <p class="placeholder"><strong>Esta página es provisional.</strong> No es un aviso legal.</p>
    <h1>Responsable de esta app</h1>
    <p>Los datos del fabricante aparecerán aquí antes de que se publique la app.</p>`,
}
