import { type ReactNode, type Ref, use, useState } from 'react'
import {
  type ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { SafeAreaInsetsContext } from 'react-native-safe-area-context'
import { BottomTabBarHeightContext } from '@react-navigation/bottom-tabs'
import { HeaderShownContext } from '@react-navigation/elements'

import { type ColorRole, useAppearance } from '#/components/appearance'
import { LoadingSpinner } from '#/components/button'
import { AboveKeyboard, KeyboardScrollView, OnKeyboard } from '#/platform/keyboard'

import { useBackKey } from './useBackKey'
import { useScreenView } from './useScreenView'

export interface ScreenProps {
  /** The screen view that analytics is told of when the screen opens. */
  name?: string
  /** Tells it again each time the screen comes forward. */
  logsEveryVisit?: boolean
  /** For a screen that does more than close on the phone's back key. */
  onBack?: () => void

  /** Stays at the top. */
  header?: ReactNode
  /** Stays at the foot, and on top of the keyboard: the place of Save. */
  footer?: ReactNode
  /** Lies over the content and doesn't scroll with it. It places itself absolutely. */
  floating?: ReactNode
  /** A spinner covers the content and takes its touches. Header and footer stay usable. */
  isBusy?: boolean

  /** False for content that fills the screen or scrolls by itself, such as a list or a web view. */
  scrolls?: boolean
  scrollRef?: Ref<ScrollView>
  scrollProps?: Omit<ScrollViewProps, 'contentContainerStyle'>
  /** Padding, gap and alignment of the content, which is at least as high as the space it has. */
  contentStyle?: StyleProp<ViewStyle>
  background?: Extract<ColorRole, 'surface' | 'page'>
  /** The content reaches under the phone's own bars, and keeps clear of them by itself. */
  isEdgeToEdge?: boolean
  children?: ReactNode
}

/** Between the focused field and what is below it: room for its error line. */
const fieldClearance = 32

/** The frame of every screen: surface, safe areas, scrolling, keyboard, back key and screen view. */
export function Screen({ scrollRef, ...props }: ScreenProps) {
  const { header, footer, floating, onBack, contentStyle, children, scrolls = true } = props
  const backgroundColor = useAppearance()[props.background ?? 'surface']
  const { padding, spaceBelow } = useSafeAreas(props.isEdgeToEdge ?? false)
  const [footerHeight, setFooterHeight] = useState(0)
  useScreenView(props.name, props.logsEveryVisit ?? false)

  const covers = (
    <>
      {floating}
      {props.isBusy && <LoadingSpinner />}
    </>
  )
  return (
    <View style={[styles.fill, padding, { backgroundColor }]}>
      {onBack && <BackKey onBack={onBack} />}
      {header}
      {scrolls ? (
        <>
          <View style={styles.fill}>
            <KeyboardScrollView
              ref={scrollRef}
              clearance={(footer ? footerHeight : 0) + fieldClearance}
              keyboardShouldPersistTaps="handled"
              contentContainerStyle={[styles.grow, contentStyle]}
              {...props.scrollProps}
            >
              {children}
            </KeyboardScrollView>
            {covers}
          </View>
          {footer && (
            <OnKeyboard
              spaceBelow={spaceBelow}
              onLayout={({ nativeEvent }) => setFooterHeight(nativeEvent.layout.height)}
              style={{ backgroundColor }}
            >
              {footer}
            </OnKeyboard>
          )}
        </>
      ) : (
        <AboveKeyboard style={styles.fill}>
          <View style={styles.fill}>
            <View style={[styles.fill, contentStyle]}>{children}</View>
            {covers}
          </View>
          {footer}
        </AboveKeyboard>
      )}
    </View>
  )
}

/** What the phone's own bars take. The tab bar and a navigator's header each see to their own edge. */
function useSafeAreas(isEdgeToEdge: boolean) {
  const insets = use(SafeAreaInsetsContext)
  const tabBarHeight = use(BottomTabBarHeightContext)
  const hasNavigatorHeader = use(HeaderShownContext)
  const { top = 0, bottom = 0 } = (isEdgeToEdge ? undefined : insets) ?? {}
  return {
    padding: {
      paddingTop: hasNavigatorHeader ? 0 : top,
      paddingBottom: tabBarHeight === undefined ? bottom : 0,
    },
    spaceBelow: tabBarHeight ?? bottom,
  }
}

/** A view of its own, since the hook needs a navigator and not every screen stands in one. */
function BackKey({ onBack }: { onBack: () => void }) {
  useBackKey(onBack)
  return null
}

const styles = StyleSheet.create({ fill: { flex: 1 }, grow: { flexGrow: 1 } })
