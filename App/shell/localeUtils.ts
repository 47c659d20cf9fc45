/** What depends on where the user is: languages, markets and units, and what she entered last. */
export * from './entries'
export * from './locale'
export * from './units'
