/** A sheet that shows what is shared, and hands it over as a copied text or as downloaded files. */
import { files } from '#/platform/files'

import { nameOf } from '../files/paths'
import { element } from '../standIns/pageElement'
import { button, paragraph, showDialog } from '../standIns/systemDialog'
import { type ShareSheet } from './types'

export type * from './types'

function showSheet(title: string, content: Node[], label: string, handOver: () => Promise<void>) {
  return new Promise<void>((resolve, reject) => {
    const sheet = showDialog(
      title,
      ...content,
      button(label, () => {
        void handOver()
          .then(resolve, reject)
          .finally(() => sheet.close())
      }),
      button('Cancel', () => sheet.close()),
    )
    sheet.style.marginBottom = '16px'
    sheet.addEventListener('close', () => resolve())
  })
}

async function downloadLink(path: string): Promise<HTMLAnchorElement> {
  const content = await files.read(path)
  const link = element('a', { color: 'inherit', paddingBlock: '12px' }, nameOf(path))
  link.href = URL.createObjectURL(new Blob([content.slice()]))
  link.download = nameOf(path)
  return link
}

/** Long enough for a download to have begun. */
const linkLifetime = 60_000

export const shareSheet: ShareSheet = {
  text: ({ title, message }) =>
    showSheet(title, [paragraph(message)], 'Copy', () => navigator.clipboard.writeText(message)),

  async files({ title, paths }) {
    const links = await Promise.all(paths.map(downloadLink))
    await showSheet(title, links, 'Save', async () => links.forEach((link) => link.click()))
    setTimeout(() => links.forEach(({ href }) => URL.revokeObjectURL(href)), linkLifetime)
  },
}
