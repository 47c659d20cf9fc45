import {
  type ReactNode,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  useSyncExternalStore,
} from 'react'
import { Keyboard, Modal, StyleSheet, View } from 'react-native'

import { DoubleTapGuard } from '#/components/DoubleTapGuard'
import { doubleTap } from '#/shell/doubleTap'

import { createDialogStack, type DialogStack, DialogStackContext, type Layer } from './dialogStack'
import { moveFocusInto } from './moveFocusInto'
import { useDialogWindow } from './useDialogWindow'

interface Props {
  /** What stays above screens and dialogs alike. */
  above?: ReactNode
  children: ReactNode
}

/**
 * Draws every dialog and sheet of its children, stacked inside the app's one `Modal`: iOS refuses a
 * second one beside an open one. Notices come one after another.
 */
export function DialogHost({ above, children }: Props) {
  const [stack] = useState(createDialogStack)
  return (
    <DialogStackContext value={stack}>
      {children}
      <DialogWindow stack={stack} above={above} />
    </DialogStackContext>
  )
}

function DialogWindow({ stack, above }: { stack: DialogStack; above: ReactNode }) {
  const layers = useSyncExternalStore(stack.subscribe, stack.shown)
  const top = layers.at(-1)
  const { isOpen, onSettled } = useDialogWindow(top !== undefined)
  useLayoutEffect(() => doubleTap.frontChanged(), [top?.id])
  return (
    <>
      {!isOpen && above}
      <Modal
        transparent
        statusBarTranslucent
        navigationBarTranslucent
        animationType="none"
        visible={isOpen}
        aria-label={top?.label}
        onRequestClose={() => doubleTap.covered() !== 'window' && top?.onBack?.()}
        onShow={onSettled}
        onDismiss={onSettled}
      >
        <DoubleTapGuard>
          {layers.map((layer) => (
            <StackedLayer key={layer.id} layer={layer} isTop={layer === top} />
          ))}
          {isOpen && above}
        </DoubleTapGuard>
      </Modal>
    </>
  )
}

function StackedLayer({ layer, isTop }: { layer: Layer; isTop: boolean }) {
  const { onBack, comesByItself, content } = layer
  const view = useRef<View>(null)
  // Not when it comes back to the top: she has seen it by then.
  useLayoutEffect(() => {
    if (comesByItself) doubleTap.changedByItself()
  }, [comesByItself])
  useEffect(() => {
    if (isTop) moveFocusInto(view.current)
    else Keyboard.dismiss()
  }, [isTop])

  // `inert` keeps the browser's keyboard out; the phones' views don't know it.
  const covered = { 'aria-hidden': true, inert: true, pointerEvents: 'none' } as const
  return (
    <View
      ref={view}
      collapsable={false}
      onAccessibilityEscape={onBack}
      style={styles.layer}
      {...(!isTop && covered)}
    >
      {content}
    </View>
  )
}

const styles = StyleSheet.create({ layer: { ...StyleSheet.absoluteFill, outlineWidth: 0 } })
