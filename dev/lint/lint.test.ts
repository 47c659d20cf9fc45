/** Plants violations in a small app of its own, and lets the project's linter find them. */
import { spawnSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, realpathSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, join } from 'node:path'

import { type ESLint } from 'eslint'

const direction = 'import/no-restricted-paths'
/**
 * The cases for this rule make a circle of folders but none of files: `pump/notExported.ts` leads
 * to sessions, freezer and `pump/index.ts`, which imports nothing. All three features on the way
 * are reported. `stats` imports `pump` too, but no way leads back to it, so it stays clean.
 */
const circle = 'features/no-circle'

/** A file below `App/`, its text, and the rule that it breaks, if any. */
const cases: [file: string, text: string, rule?: string][] = [
  ['components/index.ts', "export * from '#/storage'"],
  ['storage/index.ts', 'export const stored = 1'],
  ['storage/upward.ts', "export * from '#/components'", direction],
  ['storage/upwardByPath.ts', "export * from '../components'", direction],
  ['components/feature.ts', "export * from '#/album'", direction],
  ['shell/root/index.ts', "export * from '#/album/inner'"],
  ['shell/root.test.ts', "export * from './root'", direction],
  ['components/root.ts', "export * from '#/shell/root'", direction],
  ['album/root.ts', "export * from '#/shell/root'", direction],

  ['album/index.ts', "export * from './inner'"],
  ['album/inner.ts', 'export const inner = 1'],
  ['home/index.ts', "export * from '#/album'"],
  ['home/inner.ts', "export * from '#/album/inner'", direction],
  ['pump/index.ts', 'export const pump = 1'],
  ['pump/notExported.ts', "export * from '#/sessions'", circle],
  ['sessions/index.ts', "export * from '../freezer'", circle],
  ['freezer/index.ts', "export * from '#/pump'", circle],
  ['stats/index.ts', "export * from '#/pump'"],

  ['home/database.ts', "export * from 'expo-sqlite'", 'facilities/libraries'],
  ['home/network.ts', "export * from '@react-native-community/netinfo'", 'facilities/libraries'],
  ['home/picker.ts', "export * from 'expo-image-picker'", 'facilities/libraries'],
  ['home/alert.ts', "export { Alert } from 'react-native'", 'facilities/libraries'],
  ['home/modal.ts', "export { Modal } from 'react-native'", 'dialogs/one-modal'],
  [
    'home/drag.ts',
    "import { GestureDetector } from 'react-native-gesture-handler'\nexport { GestureDetector }",
    'gestures/root-view',
  ],
  ['home/image.ts', "export * from 'expo-image'"],
  ['platform/database/index.ts', "export * from 'expo-sqlite'"],

  ['home/now.ts', 'Date.now()', 'facilities/clock'],
  ['platform/files/today.ts', 'new Date()', 'facilities/clock'],
  ['home/then.ts', 'new Date(0)'],
  ['platform/clock/index.ts', 'Date.now()'],

  ['home/sorted.ts', '[2, 1].toSorted()', 'engine/properties'],
  ['home/grouped.ts', 'Object.groupBy([], String)', 'engine/properties'],
  ['home/plural.ts', 'new Intl.PluralRules()', 'engine/properties'],
  ['home/number.ts', 'new Intl.NumberFormat()'],
  ['home/id.ts', 'crypto.randomUUID()', 'engine/globals'],
  ['platform/random/index.web.ts', 'crypto.randomUUID()'],
  ['home/iterator.ts', 'new Map().values().map(String)', 'engine/iterators'],
  ['home/array.ts', 'Object.values({}).map(String)'],

  ['home/forgotten.ts', 'Promise.resolve()', '@typescript-eslint/no-floating-promises'],
  ['home/meant.ts', 'void Promise.resolve()'],
]

const project = join(__dirname, '../..')
/**
 * The temporary folder can lie behind a symbolic link, as on macOS. The linter reports the paths
 * of its real working directory, and the tests look results up by exact path, so the link is
 * resolved first.
 */
const folder = realpathSync(mkdtempSync(join(tmpdir(), 'lint-')))
let results: ESLint.LintResult[] = []

function plant(file: string, text: string) {
  mkdirSync(dirname(join(folder, file)), { recursive: true })
  writeFileSync(join(folder, file), text)
}

beforeAll(() => {
  // The planted app needs a `tsconfig.json` of its own: the rule on promises asks for types, and
  // `#/` has to lead to the planted `App`, not to the project's.
  plant('tsconfig.json', JSON.stringify({ compilerOptions: { paths: { '#/*': ['./App/*'] } } }))
  for (const [file, text] of cases) plant(`App/${file}`, text)
  // One run serves all the cases, as starting the linter is slow. It takes the project's config
  // but works in the planted folder, because the layer rules read the features from `App` relative
  // to the working directory. The files must therefore be there before it starts.
  const { stdout, stderr } = spawnSync(
    join(project, 'node_modules/.bin/eslint'),
    ['--config', join(project, 'eslint.config.js'), '--format', 'json', 'App'],
    { cwd: folder, encoding: 'utf8' },
  )
  // The exit status says nothing here, since planted violations make it non-zero anyway. Without
  // any output the linter never got as far as a report, and the reason is in `stderr`.
  if (!stdout) throw new Error(stderr)
  results = JSON.parse(stdout)
}, 120_000)

afterAll(() => rmSync(folder, { recursive: true }))

test.each(cases.map(([file, text, rule]) => ({ file, text, rule })))(
  '$file: $text',
  ({ file, rule }) => {
    // For a file that the linter didn't report on at all, this is `undefined`, not an empty list.
    // A clean case therefore fails when its file was skipped.
    const broken = results
      .find(({ filePath }) => filePath === join(folder, 'App', file))
      ?.messages.map(({ ruleId }) => ruleId)
      // No package is installed beside the planted files.
      .filter((ruleId) => ruleId !== 'import/no-unresolved')
    // The whole list is compared, so a case also fails if its rule reports twice or if another
    // rule objects as well.
    expect(broken).toEqual(rule ? [rule] : [])
  },
)
