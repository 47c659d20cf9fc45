/*
 * Holds the spacing of a form page's content, its footer and the button in that footer.
 */
import { StyleSheet } from 'react-native'

export const formStyles = StyleSheet.create({
  content: { gap: 14, paddingHorizontal: 20, paddingVertical: 16 },
  footer: { gap: 8, paddingHorizontal: 20, paddingTop: 8, paddingBottom: 12 },
  button: { minHeight: 52, marginHorizontal: 0, paddingVertical: 6, borderRadius: 18 },
})
