/** Placeholders: the maker replaces both pages with its own words before a release. */
import { type LegalTexts } from '../types'

export const en: LegalTexts = {
  terms: `
    <p class="placeholder"><strong>This page is a placeholder.</strong> It is not a privacy policy, and it contains no terms.</p>
    <h1>Privacy, cookies and terms of use</h1>
    <p>The maker’s own text will appear here before the app is released.</p>
    <p><a href="{{link}}">Open the maker’s privacy page</a></p>`,

  imprint: `
    <p class="placeholder"><strong>This page is a placeholder.</strong> It is not a legal notice.</p>
    <h1>Publisher of this app</h1>
    <p>The maker’s details will appear here before the app is released.</p>`,
}
