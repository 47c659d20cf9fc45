/** An article's HTML, with all that the maker's editors put into one. */
import { escapeHtml } from '../signInPage'
import { type Article, type Language } from './articles'

const labels = {
  en: { article: 'Read on: starting to pump', outside: 'Storage bags', plain: 'Our website' },
  de: { article: 'Weiterlesen: die Pumpe', outside: 'Milchbeutel', plain: 'Unsere Website' },
  ar: { article: 'تابعي: البدء بالشفط', outside: 'أكياس التخزين', plain: 'موقعنا' },
} satisfies Record<Language, object>

function extras(api: string, language: Language): string {
  const { article, outside, plain } = labels[language]
  const link = (address: string, text: string) =>
    `<div><a href="${escapeHtml(address)}">${text}</a></div>`
  return [
    `<img src="${api}pictures/article/back-to-work" alt="">`,
    '<p>&nbsp;&NBSP;</p>',
    `<iframe src="${api}pages/Storage" title="${outside}" width="560" height="220"></iframe>`,
    link('ridaredizivi://open?screen=ArticleDetailScreen&articleId=start-pumping', article),
    link(`ridaredizivi://openexternal?url=${api}pages/Accessories`, outside),
    link(`${api}pages/Website`, plain),
  ].join('')
}

export function articleBody({ texts, hasExtras }: Article, api: string, language: Language) {
  const paragraphs = texts[language].paragraphs.map((text) => `<p>${escapeHtml(text)}</p>`)
  return paragraphs.join('') + (hasExtras ? extras(api, language) : '')
}
