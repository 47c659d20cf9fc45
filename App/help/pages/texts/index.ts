/** The legal pages by language, Norwegian as `nb`. A new language is its file and its line here. */
export { ar } from './ar'
export { da } from './da'
export { de } from './de'
export { en } from './en'
export { fr } from './fr'
export { it } from './it'
export { nb } from './nb'
export { sv } from './sv'
