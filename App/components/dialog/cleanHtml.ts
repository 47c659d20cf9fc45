/** What the news editor leaves in its texts, with what takes its place. */
const leftovers = [
  ['width: 822.807px;', ''],
  ['<p style="white-space: normal;"><br/></p>', ''],
  ['<p><br/></p>', ''],
  ['<li><p>', '<li>'],
  ['</p></li>', '</li>'],
] as const

/** Takes out the fixed width, the empty paragraphs and the paragraphs around list items. */
export function cleanHtml(html: string): string {
  return leftovers.reduce((text, [found, instead]) => text.replaceAll(found, instead), html)
}
