import { t } from '#/i18n'
import { Constants } from '#/shell/constants'
import { type ArticleId, type ArticleSummary } from '#/state/serverRecords'

/** Those whose title holds the query just as it was typed, in any letter case. */
export function findArticles(articles: readonly ArticleSummary[], query: string): ArticleSummary[] {
  const wanted = query.toLowerCase()
  return wanted ? articles.filter(({ title }) => title.toLowerCase().includes(wanted)) : []
}

/** Asks the video's page to play in its place, and not across the whole screen. */
export function inlineVideoAddress(videoUrl: string): string {
  const [, address = '', fragment = ''] = /^([^#]*)(.*)$/s.exec(videoUrl) ?? []
  return `${address}${address.includes('?') ? '&' : '?'}playsinline=1${fragment}`
}

export function shareText(articleId: ArticleId, title: string): string {
  return (
    `${t('share_app.article_title')} \n${Constants.ARTICLE_SHARE_APP_LINK} \n\n` +
    `${t('share_app.article_message')} \n${title} Article \n` +
    `ridareDizivi://open?screen=ArticleDetailScreen&articleId=${articleId}`
  )
}

interface PageLook {
  color: string
  background: string
  isRtl: boolean
  fontSize: number
  /** The style rule that declares the family "BYekan". */
  fontFace: string
}

/** On a phone the page has no address from which "//host/path" could take its scheme. */
const withSchemes = (content: string) => content.replace(/(\ssrc=["']?)\/\//gi, '$1https://')

/** The whole page around an article's body. */
export function bodyPage(content: string, look: PageLook): string {
  return `<!doctype html><html><head><meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
  a:link, a:visited { display: inline-block; min-height: 48px; color: ${look.color}; font-weight: bold }
  img { width: 95%; height: auto }
  iframe, video { max-width: 100%; border: 0 }
  html { font: ${look.fontSize}px/1.45 BYekan, sans-serif; color: ${look.color}; background: ${look.background} }
  body { display: flow-root; margin: 0 5px 5px; overflow-wrap: break-word }
</style>
<style>${look.fontFace}</style>
</head><body dir="${look.isRtl ? 'rtl' : 'ltr'}">${withSchemes(content).replace(/&nbsp;/gi, '')}</body></html>`
}
