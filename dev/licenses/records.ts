/** What the licences screen says about a package, from the package's own files. */
import { existsSync, readFileSync } from 'node:fs'
import * as v from 'valibot'

import { type License } from '#/help/licenses/types'

const manifestShape = v.object({
  name: v.string(),
  version: v.string(),
  license: v.string(),
  description: v.optional(v.string()),
  author: v.optional(v.union([v.string(), v.object({ name: v.string() })])),
  homepage: v.optional(v.string()),
  repository: v.optional(v.union([v.string(), v.object({ url: v.string() })])),
})

type Manifest = v.InferOutput<typeof manifestShape>
type Component = Omit<License, 'id'>

/** Without the addresses that may follow it. */
function authorOf({ author = '' }: Manifest): string {
  return (typeof author === 'string' ? author : author.name).replace(/\s*[<(].*/, '')
}

/** A repository is written in many ways: "owner/name", "git+ssh://git@host/owner/name.git" … */
export function linkOf({ homepage, repository = '' }: Partial<Manifest>): string {
  if (homepage?.startsWith('http')) return homepage
  const address = (typeof repository === 'string' ? repository : repository.url)
    .replace(/^(?:github:)?([\w.-]+\/[\w.-]+)$/, 'github.com/$1')
    .replace(/^[\w+]+:\/\//, '')
    .replace(/^git@([^:/]+)[:/]/, '$1/')
    .replace(/\.git$/, '')
  return address && `https://${address}`
}

function packageIn(folder: string): Component {
  const manifest = v.parse(
    manifestShape,
    JSON.parse(readFileSync(`${folder}/package.json`, 'utf8')),
  )
  return {
    libraryName: manifest.name,
    authorName: authorOf(manifest),
    version: manifest.version,
    description: `${manifest.description ?? ''}\nLicense: ${manifest.license}`.trim(),
    link: linkOf(manifest),
  }
}

/** A typeface has other authors and another licence than the package that brings it. */
function typefaceIn(folder: string): Component[] {
  const file = `${folder}/LICENSE_FONT`
  if (!existsSync(file)) return []
  const notice = readFileSync(file, 'utf8')
  const [, copyright, authorName, libraryName, link] =
    /(Copyright \d+ (The (.+) Project Authors)) \((.+)\)/.exec(notice) ?? []
  const terms = /This Font Software is licensed under .*/.exec(notice)?.[0].trim()
  if (!authorName || !libraryName || !link || !terms) throw new Error(`Can't read ${file}`)
  const description = `The app's typeface. ${copyright}.\n${terms}`
  return [{ libraryName, authorName, version: packageIn(folder).version, description, link }]
}

const sortName = ({ libraryName, version }: Component) =>
  `${libraryName.replace('@', '')} ${version}`

/** In the order of the alphabet. A package that is installed twice in one version shows once. */
export function licenseRecords(folders: readonly string[]): License[] {
  const components = folders.flatMap((folder) => [packageIn(folder), ...typefaceIn(folder)])
  return [...new Map(components.map((each) => [sortName(each), each])).values()]
    .sort((one, other) => sortName(one).localeCompare(sortName(other), 'en'))
    .map((component, position) => ({ id: position + 1, ...component }))
}
