/** One check for every language: what a translator can't see when changing a single text. */
import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

import { expo } from '../../../app.json'
import { allAppSupportedLanguages, languagesList } from '..'
import { tableOf } from '../tables'

/**
 * From the path of a text to the text, such as "generic.cancel". Rows of a list have their index
 * in the path.
 */
type Texts = ReadonlyMap<string, string>

/** Where grammar or layout of a language needs other blanks or line breaks than the English text has. */
const shapedOtherwise = new Set([
  'ar tracking.breast',
  'ar tracking.cont',
  'ar tracking.left',
  'ar tracking.right',
  'da mom_information.canada',
  'da mom_information.other',
  'da mom_information.us',
  'de tracking.cont',
  'pl tracking.breast',
  'pl tracking.cont',
  'pl tracking.left',
  'pl tracking.right',
  'ru tracking.breast',
  'ru tracking.cont',
  'ru tracking.left',
  'ru tracking.right',
])

/** Plurals that only some Slavic languages have. */
const ownKeys = /^my_baby\.5_(days_old|weeks_old|months|years)$/

/** Screens tell which option is chosen by its text. */
const choices: [section: string, names: string][] = [
  ['calendar', 'period today yesterday last_week last_month all'],
  ['calendar', 'hours mins sec'],
  ['calendar', 'is_am is_pm'],
  ['profileSetup', 'mom caregiver'],
  ['breastfeeding_pump', 'left right both'],
  ['breastfeeding_pump', 'fridge freezer'],
  ['breastfeeding_pump', 'bottle bag'],
  ['breastfeeding_confidence', 'one_star two_star three_star four_star five_star'],
  ['stats_pumping', 'l_and_r total'],
  ['stats_contraction', 'none very_mild mild medium strong very_strong'],
  [
    'caregivers',
    'father mother partner co_parent foster_parent grandfather grandmother family nanny au_pair ' +
      'midwife doula nurse doctor lactation_consultant daycare_provider guardian',
  ],
]

/**
 * Flattens a table of any depth, so that two languages can be compared path by path. Numbers and
 * booleans leave no entry.
 */
function read(language: string): Texts {
  const texts = new Map<string, string>()
  const collect = (value: unknown, path: string) => {
    if (typeof value === 'string') texts.set(path, value)
    else Object.entries(value as object).forEach(([key, part]) => collect(part, `${path}.${key}`))
  }
  const table: object = JSON.parse(readFileSync(join(__dirname, `${language}.json`), 'utf8'))
  Object.entries(table).forEach(([section, entries]) => collect(entries, section))
  return texts
}

/**
 * Sorted, because a translation may name its values in another order: "{1} of {0}" and "{0} of
 * {1}" both give "{0},{1}".
 */
const placeholders = (text: string) => (text.match(/\{\{\w+\}\}|\{\d\}/g) ?? []).sort().join()
/**
 * The blanks around a break count too, so " \n" differs from "\n", as does another number of
 * breaks.
 */
const lineBreaks = (text: string) => (text.match(/ *\n */g) ?? []).join('|')
/**
 * Tells only whether there is a blank at each end, not how many: "Left " gives "false,true".
 */
const joiningBlanks = (text: string) => [/^\s/.test(text), /\s$/.test(text)].join()
/**
 * Entries that name something instead of being read by the user; they must equal the English ones
 * exactly.
 */
const isId = (path: string) => /\.(selectedImage|countryCode|Key|id)$/.test(path)

/**
 * Read while the file loads, because `describe.each` needs its cases before a test runs.
 */
const english = read('en')
/**
 * The folder is the list, so a new table is checked without being named here.
 */
const languages = readdirSync(__dirname)
  .filter((file) => file.endsWith('.json'))
  .map((file) => file.replace('.json', ''))

describe.each(languages)('%s', (language) => {
  const texts = read(language)
  // The paths whose text differs from the English one in some aspect. The aspect must return a
  // string or a boolean: two arrays would never be equal, which is why the helpers above join
  // theirs.
  const differing = (aspect: (text: string) => unknown, paths = [...texts.keys()]) =>
    paths.filter((path) => {
      // A path that English lacks has nothing to be compared with; another test reports it.
      const original = english.get(path)
      return original !== undefined && aspect(texts.get(path)!) !== aspect(original)
    })

  test('stands in every list of languages', () => {
    // The user's lists call Norwegian by its older code.
    const shown = language === 'nb' ? 'no' : language
    // `flatMap` drops the empty arrays and keeps each text whole, which leaves just the country
    // codes.
    const offered = [...english].flatMap(([path, text]) =>
      path.startsWith('CountriesList.') && path.endsWith('.countryCode') ? text : [],
    )
    expect(offered).toContain(shown)
    expect(languagesList.countriesListData.map(({ countryCode }) => countryCode)).toContain(shown)
    expect(allAppSupportedLanguages).toContain(language)
    expect(tableOf(language)).toBeDefined()
    // The quotes belong to the search: without them "de" would also be found inside a longer word.
    expect(JSON.stringify(expo.plugins)).toContain(`"${language}"`)
    expect(existsSync(join(__dirname, '../system', `${language}.json`))).toBe(true)
  })

  test('has only keys that English has', () => {
    expect([...texts.keys()].filter((path) => !english.has(path) && !ownKeys.test(path))).toEqual(
      [],
    )
  })

  // The app itself would show the English text without any error, so a gap is noticed only here.
  test('lacks no key', () => {
    expect([...english.keys()].filter((path) => !texts.has(path))).toEqual([])
  })

  test('asks the server for the same kind of export', () => {
    expect(texts.get('stats_list_export.export_type')).toBe('xls')
  })

  test('fits where English fits', () => {
    // The exceptions apply to line breaks and outer blanks alone. Placeholders, empty texts and
    // ids are compared for every path.
    const shaped = [...texts.keys()].filter((path) => !shapedOtherwise.has(`${language} ${path}`))
    // One object for all five lists, so a single failure shows everything that is wrong with a
    // language.
    expect({
      placeholders: differing(placeholders),
      lineBreaks: differing(lineBreaks, shaped),
      joiningBlanks: differing(joiningBlanks, shaped),
      empty: differing((text) => text.trim() === ''),
      ids: differing((text) => text, [...texts.keys()].filter(isId)),
    }).toEqual({ placeholders: [], lineBreaks: [], joiningBlanks: [], empty: [], ids: [] })
  })

  test('calls each option of a choice by another name', () => {
    const same = choices.filter(([section, names]) => {
      const paths = names.split(' ').map((name) => `${section}.${name}`)
      // A missing text counts as the English one, which the app would show in its place.
      const options = paths.map((path) => texts.get(path) ?? english.get(path))
      // A set keeps equal texts once: "Left", "Left" and "Both" give 2 for 3 options.
      return new Set(options).size < options.length
    })
    expect(same).toEqual([])
  })
})
