import licensesData from '#/help/licenses/licensesData.json'

import { licenseRecords, linkOf } from './records'
import { directPackages, packageFolderOf } from './shippedPackages'

const { data } = licensesData

test('the list has every library of the app as it is installed; if not: npm run licenses', () => {
  const installed = licenseRecords(directPackages.map((name) => `node_modules/${name}`))
  const nameOf = ({ libraryName, version }: (typeof data)[number]) => `${libraryName} ${version}`
  const listed = data.map(nameOf)
  expect(installed.map(nameOf).filter((name) => !listed.includes(name))).toEqual([])
})

test('it has the typeface and what libraries bring along, no build tool, and a page for each', () => {
  const names = data.map(({ libraryName }) => libraryName)
  expect(names).toEqual(expect.arrayContaining(['Jost', 'redux', 'expo-modules-core']))
  expect(names.filter((name) => ['metro', '@babel/core', 'react-dom'].includes(name))).toEqual([])
  expect(data.filter(({ link }) => !/^https?:\/\/[\w.-]+(\/|$)/.test(link))).toEqual([])
})

test.each([
  ['/node_modules/redux/dist/redux.js', 'node_modules/redux'],
  ['/app/node_modules/a/node_modules/@b/c/d.js', 'node_modules/a/node_modules/@b/c'],
  ['/App/help/index.ts', undefined],
])('%s belongs to %s', (file, folder) => expect(packageFolderOf(file)).toBe(folder))

test.each([
  'owner/name',
  'github:owner/name',
  'git@github.com:owner/name.git',
  'git+ssh://git@github.com/owner/name.git',
  'git://github.com/owner/name.git',
])('the repository %s has a web page', (repository) => {
  expect(linkOf({ repository })).toBe('https://github.com/owner/name')
})
