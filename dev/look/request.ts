/** Reads the command line of `npm run look`. */
import { parseArgs } from 'node:util'

import { crampedPhone, type PhoneOptions } from '../../e2e/phone'

const usage = `npm run look -- SCREEN [STEP...] [SCREEN [STEP...]]... [OPTION...]

One picture of each screen in four looks, and what is wrong with it. Build first: npm run build:web

SCREEN
  ROUTE [--params JSON]     a route
  link:TEXT                 the link of "dev/screens" whose title has that text
  gallery:GROUP[:TEXT]      a group of the gallery, or its states whose names have that text
STEP, done in order on the screen before it
  --press TARGET            TARGET is a text's key (login.ok), a text or label as it is shown,
  --type TARGET=TEXT        #TEST_ID, or css=SELECTOR; TARGET@2 is the second of several
  --wait MILLISECONDS
  --offline
  --fault JSON              as in dev/server/faults.ts: '{"matching":"POST /api/","reply":"refuse"}'
  --shot                    a picture in between; the last one is always taken
OPTION
  --account ID              nora (the default), jonas, leyla, tessa, chloe, aroha, grace, or none
  --ios
  --whole                   the phone grows until nothing scrolls
  --looks light,dark,ar,de  only some of them
  --days 14                 of sample entries
  --app dist/web            the build
  --out dist/looks          where the pictures go`

export interface Look extends PhoneOptions {
  name: string
  locale: string
}

/**
 * The name is what `--looks` selects by and what stands above each picture.
 */
const allLooks: Look[] = [
  { name: 'light', locale: 'en-GB' },
  { name: 'dark', locale: 'en-GB', colorScheme: 'dark' },
  { name: 'ar', locale: 'ar-SA' },
  { name: 'de', ...crampedPhone },
]

/**
 * Both the options for the parser and the source of the type of `Step.action`. A new step is added
 * here and then needs its branch in `LookingPhone.take`. `as const` keeps the literal types that
 * `parseArgs` and the type rely on.
 */
const stepOptions = {
  press: { type: 'string' },
  type: { type: 'string' },
  wait: { type: 'string' },
  offline: { type: 'boolean' },
  fault: { type: 'string' },
  shot: { type: 'boolean' },
} as const

export interface Step {
  action: keyof typeof stepOptions
  /**
   * Empty for steps that take no value, such as `--offline`.
   */
  value: string
}

export interface Screen {
  name: string
  params?: object
  steps: Step[]
}

const isAction = (name: string): name is Step['action'] => name in stepOptions

/**
 * Order matters on this command line, and `values` loses it: a repeated option keeps only its last
 * value there. Screens and steps are therefore read from the tokens. `login --press login.ok home
 * --shot` gives `login` with one press and `home` with one shot.
 */
export function readRequest(args: string[]) {
  const { values, tokens } = parseArgs({
    args,
    tokens: true,
    allowPositionals: true,
    options: {
      ...stepOptions,
      params: { type: 'string' },
      account: { type: 'string' },
      ios: { type: 'boolean' },
      whole: { type: 'boolean' },
      looks: { type: 'string' },
      days: { type: 'string', default: '14' },
      app: { type: 'string', default: 'dist/web' },
      out: { type: 'string', default: 'dist/looks' },
    },
  })
  const screens: Screen[] = []
  for (const token of tokens) {
    if (token.kind === 'positional') screens.push({ name: token.value, steps: [] })
    if (token.kind !== 'option') continue
    const { name, value = '' } = token
    // Options for the whole run may stand anywhere, even before the first screen; they are read
    // from `values` below.
    if (name !== 'params' && !isAction(name)) continue
    const screen = screens.at(-1)
    if (!screen) throw new Error(`--${name} belongs after a screen.`)
    // Steps add up in their order, while a second `--params` for the same screen replaces the
    // first.
    if (isAction(name)) screen.steps.push({ action: name, value })
    else screen.params = JSON.parse(value)
  }
  // Without `--looks` the chain gives undefined and `?? true` keeps them all; a plain false stays
  // false. `--looks de,dark` keeps two, in the order of `allLooks`. Unknown names match nothing,
  // and if no look remains the usage is shown.
  const looks = allLooks
    .filter(({ name }) => values.looks?.split(',').includes(name) ?? true)
    .map((look): Look => ({ ...look, os: values.ios ? 'ios' : 'android' }))
  if (screens.length === 0 || looks.length === 0) throw new Error(usage)
  const { account, whole, days, app, out } = values
  return { screens, looks, account, whole, days: Number(days), app, out }
}

/**
 * Derived from what `readRequest` returns, so an option added there is known to the code that uses
 * the request without a second declaration.
 */
export type Request = ReturnType<typeof readRequest>
