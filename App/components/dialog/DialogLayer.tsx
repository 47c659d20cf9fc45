import { type ReactNode, use, useId, useLayoutEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { FadeIn, SlideInDown } from 'react-native-reanimated'
import {
  NavigationContainerRefContext,
  NavigationContext,
  NavigationRouteContext,
} from '@react-navigation/native'

import { DialogHost } from './DialogHost'
import { type DialogStack, DialogStackContext, type Notice } from './dialogStack'

export interface DialogLayerProps {
  visible?: boolean
  animationType?: 'none' | 'fade' | 'slide'
  /** What it is about, for whoever can't see it. */
  label: string
  /** The system's way back. Without it only what is shown leads out. */
  onBack?: () => void
  /** No press of the user's leads to it. So it takes none until she can have seen it. */
  comesByItself?: boolean
  /** For a dialog that tells something. */
  notice?: Notice
  children: ReactNode
}

const entrances = { none: undefined, fade: FadeIn.duration(150), slide: SlideInDown.duration(250) }

/**
 * Shows its children over the whole window, above the dialogs that opened earlier. `DialogHost`
 * draws them: they have the root's contexts and their screen's navigation, but no other context
 * from around this place. New properties reach them in a second drawing, before anything is painted:
 * a control with a state of its own follows a change of its `value`, not every drawing.
 */
export function DialogLayer({ visible = true, ...props }: DialogLayerProps) {
  const stack = use(DialogStackContext)
  if (!visible) return null
  if (stack) return <OpenLayer stack={stack} {...props} />
  // Drawn apart from the app's root, as in the gallery or a test.
  return (
    <DialogHost>
      <DialogLayer {...props} />
    </DialogHost>
  )
}

function OpenLayer(props: DialogLayerProps & { stack: DialogStack }) {
  const { stack, animationType = 'fade', label, children, ...layer } = props
  const id = useId()
  const container = use(NavigationContainerRefContext)
  const navigation = use(NavigationContext)
  const route = use(NavigationRouteContext)

  useLayoutEffect(() => {
    const content = (
      <NavigationContainerRefContext value={container}>
        <NavigationContext value={navigation}>
          <NavigationRouteContext value={route}>
            <Animated.View entering={entrances[animationType]} style={StyleSheet.absoluteFill}>
              {children}
            </Animated.View>
          </NavigationRouteContext>
        </NavigationContext>
      </NavigationContainerRefContext>
    )
    stack.show({ ...layer, id, label, content })
  })
  useLayoutEffect(() => () => stack.remove(id), [stack, id])
  return null
}
