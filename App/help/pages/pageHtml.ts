/*
 * Wraps the body of a packaged page in a complete HTML document with its own styles. Body, colours
 * and font rule go in as they are, without escaping.
 */
import { type Appearance } from '#/components/appearance'
import { rtl_langs } from '#/i18n'

import { type Page } from './types'

/** The whole document of a page, in the colours of one theme. `fontRule` is from `usePageFont`. */
export function pageHtml({ language, body }: Page, colors: Appearance, fontRule: string): string {
  const direction = rtl_langs.includes(language) ? 'rtl' : 'ltr'
  // Sizes are in rem, so they all follow the font size set on `html`.
  return `<!doctype html>
<html lang="${language}" dir="${direction}">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
  ${fontRule}
  /* On iOS only this font follows the size that the user has set. */
  html { font: -apple-system-body; -webkit-text-size-adjust: 100% }
  body {
    margin: 0; padding: 16px 16px 32px;
    font: 1rem/1.5 BYekan, system-ui, sans-serif; overflow-wrap: break-word;
    color: ${colors.text}; background: ${colors.surface};
  }
  h1, h2 { margin: 1.5em 0 0.3em; line-height: 1.25 }
  h1 { font-size: 1.35rem }
  h2 { font-size: 1.1rem }
  p { margin: 0 0 0.8em }
  body > :first-child { margin-top: 0 }
  a { display: inline-block; padding: 0.65em 0; color: ${colors.accentText} }
  .placeholder {
    padding: 12px 16px; border-radius: 8px;
    border-inline-start: 4px solid ${colors.accent}; background: ${colors.inset};
  }
</style>
</head>
<body>${body}</body>
</html>`
}
