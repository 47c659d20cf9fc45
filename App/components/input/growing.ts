import { type TextStyle } from 'react-native'

/** A phone's field of several lines is as high as its text by itself. */
export const growing: TextStyle = {}
