import { Share } from 'react-native'
import FileShare from 'react-native-share'

import { files } from '#/platform/files'
import { presentSystemView } from '#/platform/systemViews'

import { pathForSharing } from '../files/copies'
import { nameOf } from '../files/paths'
import { type ShareSheet } from './types'

export type * from './types'

const folder = 'Copies'

/**
 * Android lets other apps read from the cache only. They may do so after the sheet has closed, so
 * the copies stay until the next share or the sign-out.
 */
async function copiesOf(paths: readonly string[]): Promise<string[]> {
  await files.remove(pathForSharing(folder))
  const addresses = []
  for (const [position, path] of paths.entries()) {
    const copy = pathForSharing(folder, String(position), nameOf(path))
    await files.copy(files.addressOf(path), copy)
    addresses.push(files.addressOf(copy))
  }
  return addresses
}

export const shareSheet: ShareSheet = {
  async text({ title, message }) {
    await presentSystemView(() =>
      Share.share({ title, message }, { subject: title, dialogTitle: title }),
    )
  },

  async files({ title, paths }) {
    const urls = await copiesOf(paths)
    await presentSystemView(() =>
      FileShare.open({ title, subject: title, urls, failOnCancel: false }),
    )
  },
}
