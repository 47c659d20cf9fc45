import { type ReactNode } from 'react'
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'

import { Colors } from '#/shell/theme'

interface Props {
  style?: StyleProp<ViewStyle>
  children: ReactNode
}

/** What stands above the buttons of a box: as high as it is, and scrolled where the screen has no room. */
export function ScrollingContent({ style, children }: Props) {
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      style={[styles.view, style]}
      contentContainerStyle={styles.content}
    >
      {children}
    </ScrollView>
  )
}

/** Room for the mark around what has the focus, which scrolling would cut off. */
const focusWidth = 3

const styles = StyleSheet.create({
  view: {
    flexGrow: 0,
    flexShrink: 1,
    margin: -focusWidth,
    // A browser gives it the focus at first, which nobody has to see.
    outlineStyle: 'solid',
    outlineColor: Colors.transparent,
  },
  content: { padding: focusWidth },
})
