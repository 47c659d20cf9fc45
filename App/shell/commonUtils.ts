/**
 * The general helpers in one place, kept for the maker, who named it. The app doesn't use it: it imports
 * each helper from its subject.
 */
export * from './dates'
export { isNewsLetter } from './locale'
export * from './permissions'
export * from './pumps'
export * from './shortcuts'
export * from './text'
export { getMargin } from './theme'
export { convertMLIntoOZ, convertMlToOz, convertOZIntoML } from './units'
export * from './values'
