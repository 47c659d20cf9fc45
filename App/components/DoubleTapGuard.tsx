import { type ReactNode, useSyncExternalStore } from 'react'
import { type GestureResponderEvent, StyleSheet, useWindowDimensions, View } from 'react-native'

import { doubleTap, type Spot } from '#/shell/doubleTap'

/** How far the second tap may stray from the first. */
const reach = 32

/** Asked before the touched view is, which then gets the touch as usual. */
function noteTap({ nativeEvent }: GestureResponderEvent): boolean {
  doubleTap.noteTap({ x: nativeEvent.pageX, y: nativeEvent.pageY })
  return false
}

/** Goes around all that a window shows: the app's own, and the one of the dialogs. */
export function DoubleTapGuard({ children }: { children: ReactNode }) {
  return (
    <View style={styles.window} onStartShouldSetResponderCapture={noteTap}>
      {children}
      <Cover />
    </View>
  )
}

/** A real view, so that a journey's click waits for it to go as for anything else in its way. */
function Cover() {
  const covered = useSyncExternalStore(doubleTap.subscribe, doubleTap.covered)
  const { width } = useWindowDimensions()
  if (!covered) return null
  return (
    <View
      aria-hidden
      collapsable={false}
      onStartShouldSetResponder={() => true}
      onResponderGrant={doubleTap.coverTapped}
      onResponderRelease={doubleTap.coverReleased}
      style={
        covered === 'window' ? StyleSheet.absoluteFill : [styles.spot, placeOf(covered, width)]
      }
    />
  )
}

/** Measured from the middle, which a mirrored layout leaves where it is. */
const placeOf = ({ x, y }: Spot, width: number) => ({
  transform: [{ translateX: x - width / 2 }, { translateY: y - reach }],
})

const styles = StyleSheet.create({
  window: { flex: 1 },
  spot: { position: 'absolute', top: 0, alignSelf: 'center', width: 2 * reach, height: 2 * reach },
})
