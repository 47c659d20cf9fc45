/*
 * These tests hold the stored licence list against the lock file, in both directions, and check
 * the helpers that produce the list. They read the finished list and don't bundle the app, so they
 * stay quick but can only tell that the list has to be written again.
 */
import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import * as v from 'valibot'

import licensesData from '#/help/licenses/licensesData.json'

import { linkOf } from './records'
import { directPackages, packageFolderOf } from './shippedPackages'

const { data } = licensesData
const typeface = 'Jost'

// The lock file is the same on every machine, which node_modules is not.
const { packages } = v.parse(
  v.object({ packages: v.record(v.string(), v.object({ version: v.optional(v.string()) })) }),
  JSON.parse(readFileSync(join(__dirname, '../../package-lock.json'), 'utf8')),
)

test('the list has every library of the app in its locked version; if not: npm run licenses', () => {
  // A package that the lock file lacks becomes "name undefined", which matches nothing in the list
  // and so fails the test.
  const locked = directPackages.map(
    (name) => `${name} ${packages[`node_modules/${name}`]?.version}`,
  )
  const listed = data.map(({ libraryName, version }) => `${libraryName} ${version}`)
  // Comparing the leftovers with an empty list makes a failure name the packages concerned.
  expect(locked.filter((each) => !listed.includes(each))).toEqual([])
})

// A library brings other packages along only when its own version changes, so this notices those too.
test('all that it lists is still installed in that version; if not: npm run licenses', () => {
  const locked = Object.entries(packages).map(
    ([folder, { version }]) => `${folder.split('node_modules/').at(-1)} ${version}`,
  )
  // The typeface is listed under its own name, which is no package in the lock file, so it is left
  // out here.
  const listed = data
    .filter(({ libraryName }) => libraryName !== typeface)
    .map(({ libraryName, version }) => `${libraryName} ${version}`)
  expect(listed.filter((each) => !locked.includes(each))).toEqual([])
})

test('it has the typeface and what libraries bring along, no build tool, and a page for each', () => {
  const names = data.map(({ libraryName }) => libraryName)
  expect(names).toEqual(expect.arrayContaining([typeface, 'redux', 'expo-modules-core']))
  expect(names.filter((name) => ['metro', '@babel/core', 'react-dom'].includes(name))).toEqual([])
  expect(data.filter(({ link }) => !/^https?:\/\/[\w.-]+(\/|$)/.test(link))).toEqual([])
})

// In the second case the innermost package wins and keeps its scope; the folders before the first
// `node_modules` are dropped.
test.each([
  ['/node_modules/redux/dist/redux.js', 'node_modules/redux'],
  ['/app/node_modules/a/node_modules/@b/c/d.js', 'node_modules/a/node_modules/@b/c'],
  ['/App/help/index.ts', undefined],
])('%s belongs to %s', (file, folder) => expect(packageFolderOf(file)).toBe(folder))

// The short forms get their host added, the others lose scheme, user and ending. The scheme has to
// go before the user, whose pattern matches only at the start.
test.each([
  'owner/name',
  'github:owner/name',
  'git@github.com:owner/name.git',
  'git+ssh://git@github.com/owner/name.git',
  'git://github.com/owner/name.git',
])('the repository %s has a web page', (repository) => {
  expect(linkOf({ repository })).toBe('https://github.com/owner/name')
})
