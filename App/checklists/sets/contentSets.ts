/** Which set a user gets. The words of a new set are its file in `texts/` and its line in `setTexts`. */
import { buildSet } from './buildSet'
import { layouts, type SetName } from './layouts'
import { enIN } from './texts/enIN'
import { type ChecklistContentSet, type SetTexts } from './types'

/** Each file is read on its first use. */
export const setTexts: Record<SetName, () => SetTexts> = {
  checklistEnAU: () => require('./texts/enAU.json'),
  checklistEnCA: () => require('./texts/enCA.json'),
  checklistEnGB: () => require('./texts/enGB.json'),
  checklistEnIN: () => enIN,
  checklistEnDefault: () => require('./texts/enDefault.json'),
  checklistDa: () => require('./texts/da.json'),
  checklistDeCH: () => require('./texts/deCH.json'),
  checklistDeDE: () => require('./texts/deDE.json'),
  checklistEs: () => require('./texts/es.json'),
  checklistFrBE: () => require('./texts/frBE.json'),
  checklistFrCA: () => require('./texts/frCA.json'),
  checklistFrFR: () => require('./texts/frFR.json'),
  checklistIt: () => require('./texts/it.json'),
  checklistNb: () => require('./texts/nb.json'),
  checklistPl: () => require('./texts/pl.json'),
  checklistPt: () => require('./texts/pt.json'),
  checklistRu: () => require('./texts/ru.json'),
  checklistSv: () => require('./texts/sv.json'),
  checklistNl: () => require('./texts/nl.json'),
  checklistJa: () => require('./texts/ja.json'),
}

const fallback = 'checklistEnDefault'

/** A language with its country comes before the language alone. */
const setOfLocale: Partial<Record<string, SetName>> = {
  en_AU: 'checklistEnAU',
  en_CA: 'checklistEnCA',
  en_GB: 'checklistEnGB',
  en_IN: 'checklistEnIN',
  de_CH: 'checklistDeCH',
  de: 'checklistDeDE',
  fr_CA: 'checklistFrCA',
  fr_FR: 'checklistFrFR',
  fr: 'checklistFrBE',
  da: 'checklistDa',
  es: 'checklistEs',
  it: 'checklistIt',
  nb: 'checklistNb',
  no: 'checklistNb',
  nl: 'checklistNl',
  pt: 'checklistPt',
  ru: 'checklistRu',
  sv: 'checklistSv',
  pl: 'checklistPl',
  ja: 'checklistJa',
}

export function setNameFor(language: string, country: string): SetName {
  return setOfLocale[`${language}_${country}`] ?? setOfLocale[language] ?? fallback
}

const built = new Map<SetName, ChecklistContentSet>()

export function contentSet(name: SetName): ChecklistContentSet {
  const set = built.get(name) ?? buildSet(layouts[name], setTexts[name]())
  built.set(name, set)
  return set
}
