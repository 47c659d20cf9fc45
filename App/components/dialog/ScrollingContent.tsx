import { type ReactNode, useRef, useState } from 'react'
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { Icon } from '#/Images/icons'
import { Colors } from '#/shell/theme'

interface Props {
  style?: StyleProp<ViewStyle>
  /** Its end stays in view when the keyboard takes room away. */
  endsInField?: boolean
  children: ReactNode
}

/** What stands above the buttons of a box: as high as it is, and scrolled where the screen has no room. */
export function ScrollingContent({ style, endsInField, children }: Props) {
  const view = useRef<ScrollView>(null)
  const [height, setHeight] = useState(Infinity)
  const [contentHeight, setContentHeight] = useState(0)
  const [isAtEnd, setAtEnd] = useState(false)
  const scrolls = contentHeight > height + 1
  const resize = (next: number) => {
    const hasShrunk = Number.isFinite(height) && next < height
    if (endsInField && hasShrunk) view.current?.scrollToEnd({ animated: false })
    setHeight(next)
  }
  return (
    <View style={[styles.frame, style]}>
      <ScrollView
        ref={view}
        // A keyboard scrolls only what it can reach.
        tabIndex={scrolls ? 0 : undefined}
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={50}
        onLayout={({ nativeEvent }) => resize(nativeEvent.layout.height)}
        onContentSizeChange={(_width, next) => setContentHeight(next)}
        onScroll={({ nativeEvent }) =>
          setAtEnd(nativeEvent.contentOffset.y + height > contentHeight - hintHeight)
        }
        style={styles.view}
        contentContainerStyle={styles.content}
      >
        {children}
      </ScrollView>
      {scrolls && <MoreHint direction={isAtEnd ? 'up' : 'down'} />}
    </View>
  )
}

/** Marks the edge at which the content is hidden, and points to the rest of it. */
function MoreHint({ direction }: { direction: 'up' | 'down' }) {
  const { line, surface, secondaryText } = useAppearance()
  return (
    <View aria-hidden style={[styles.hint, { borderColor: line }]}>
      <View style={[styles.arrow, { borderColor: line, backgroundColor: surface }]}>
        <Icon name={direction} size={16} color={secondaryText} />
      </View>
    </View>
  )
}

const hintHeight = 18

/** Room for the mark around what has the focus, which scrolling would cut off. */
const focusWidth = 3

const styles = StyleSheet.create({
  frame: { flexShrink: 1 },
  view: {
    flexGrow: 0,
    flexShrink: 1,
    margin: -focusWidth,
    // A browser gives it the focus at first, which nobody has to see.
    outlineStyle: 'solid',
    outlineColor: Colors.transparent,
  },
  content: { padding: focusWidth },
  /** It takes no room, so that showing it can't be the reason for scrolling. */
  hint: {
    position: 'absolute',
    start: 0,
    end: 0,
    top: '100%',
    alignItems: 'center',
    marginTop: focusWidth,
    borderTopWidth: 1,
    pointerEvents: 'none',
  },
  arrow: {
    width: 40,
    height: hintHeight,
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: -hintHeight / 2,
    borderWidth: 1,
    borderRadius: hintHeight / 2,
  },
})
