import { type TextStyle } from 'react-native'

/** A browser's field of several lines has two, unless told to follow its text. */
export const growing: TextStyle & { fieldSizing: 'content' } = { fieldSizing: 'content' }
