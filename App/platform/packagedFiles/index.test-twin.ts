import { type PackagedFiles } from './types'

/** Unit tests run without the bundler, which packs the files. */
export const packagedFiles: PackagedFiles = { readAsBase64: async () => '' }
