/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const pl: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>To strona tymczasowa.</strong> Nie jest polityką prywatności i nie zawiera warunków korzystania.</p>
    <h1>Prywatność, pliki cookie i warunki korzystania</h1>
    <p>Tekst producenta pojawi się tutaj przed wydaniem aplikacji.</p>
    <p><a href="{{link}}">Otwórz stronę producenta o prywatności</a></p>`,

  imprint: `
    <p class="placeholder"><strong>To strona tymczasowa.</strong> Nie jest notą prawną.</p>
    <h1>Wydawca aplikacji</h1>
    <p>Dane producenta pojawią się tutaj przed wydaniem aplikacji.</p>`,
}
