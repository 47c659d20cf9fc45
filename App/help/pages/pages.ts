/** The pages that ship with the app. Each is read on its first use. */
import { outsideLink } from '#/shell/links'

import { faq } from './faq'
import * as texts from './texts'
import { type LegalTexts, type Page } from './types'

const textsByLanguage: Partial<Record<string, LegalTexts>> = texts

/** English stands in for a language without pages. */
function legalPage(name: keyof LegalTexts, languageCode: string): Page {
  const language = languageCode === 'no' ? 'nb' : languageCode
  const own = textsByLanguage[language]
  return own ? { language, body: own[name] } : { language: 'en', body: texts.en[name] }
}

export function termsPage(languageCode: string, privacyAddress: string): Page {
  const { language, body } = legalPage('terms', languageCode)
  const link = outsideLink + encodeURIComponent(privacyAddress)
  return { language, body: body.replaceAll('{{link}}', link) }
}

export function imprintPage(languageCode: string): Page {
  return legalPage('imprint', languageCode)
}

export function faqPage(): Page {
  return { language: 'en', body: faq }
}
