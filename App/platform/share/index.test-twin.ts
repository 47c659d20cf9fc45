import { files } from '#/platform/files'

import { type SharedFiles, type SharedText, type ShareSheet } from './types'

export type * from './types'

/** Everything shared so far, oldest first. */
export const shared: (SharedText | SharedFiles)[] = []

export const shareSheet: ShareSheet = {
  text: async (content) => void shared.push(content),
  async files(content) {
    // As on a phone, a file that isn't there can't be shared.
    await Promise.all(content.paths.map((path) => files.read(path)))
    shared.push(content)
  },
}
