/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const ru: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>Это временная страница.</strong> Она не является политикой конфиденциальности и не содержит условий использования.</p>
    <h1>Конфиденциальность, файлы cookie и условия использования</h1>
    <p>Текст производителя появится здесь до выпуска приложения.</p>
    <p><a href="{{link}}">Открыть страницу производителя о конфиденциальности</a></p>`,

  imprint: `
    <p class="placeholder"><strong>Это временная страница.</strong> Она не содержит юридически значимых сведений.</p>
    <h1>Издатель приложения</h1>
    <p>Сведения о производителе появятся здесь до выпуска приложения.</p>`,
}
