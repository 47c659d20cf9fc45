/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const fr: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>Cette page est provisoire.</strong> Ce n’est pas une politique de confidentialité et elle ne contient aucune condition d’utilisation.</p>
    <h1>Confidentialité, cookies et conditions d’utilisation</h1>
    <p>Le texte du fabricant figurera ici avant la publication de l’appli.</p>
    <p><a href="{{link}}">Ouvrir la page de confidentialité du fabricant</a></p>`,

  imprint: `
    <p class="placeholder"><strong>Cette page est provisoire.</strong> Elle ne tient pas lieu de mentions légales.</p>
    <h1>Éditeur de l’appli</h1>
    <p>Les coordonnées du fabricant figureront ici avant la publication de l’appli.</p>`,
}
