/** A plain bar of the five tabs, until the one of `#/home` takes its place. */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { type BottomTabBarProps } from '@react-navigation/bottom-tabs'
import { useSafeAreaInsets } from 'react-native-safe-area-context'

import { useAppearance } from '#/components/appearance'
import { t } from '#/i18n'
import { Colors, Fonts } from '#/shell/theme'

/**
 * Matched to the routes by position alone: the third route gets the third label, whatever its
 * name. Whoever reorders or adds tabs in the navigator has to change this list in step.
 */
const labels = [
  'tab_bar.my_baby',
  'tab_bar.stats',
  'tab_bar.shop',
  'tab_bar.album',
  'tab_bar.more',
] as const

export function BottomTabComponent({ state, navigation }: BottomTabBarProps) {
  const { surface, text } = useAppearance()
  // The inset is added below the tabs and does not shrink them: with an inset of 34 the bar is 1 +
  // 70 + 34 = 105 high.
  const { bottom } = useSafeAreaInsets()
  return (
    <View style={[styles.bar, { paddingBottom: bottom, backgroundColor: surface }]}>
      {state.routes.map(({ key, name }, position) => (
        <Pressable
          key={key}
          role="tab"
          style={styles.tab}
          onPress={() => navigation.navigate(name)}
        >
          <Text
            style={[styles.label, { color: position === state.index ? text : Colors.rgb_888B8D }]}
          >
            {t(labels[position])}
          </Text>
        </Pressable>
      ))}
    </View>
  )
}

/**
 * With flex 1 the tabs share the width equally, so five of them get 80 each on a screen 400 wide.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', borderTopWidth: 1, borderTopColor: Colors.rgb_898d8d33 },
  tab: { flex: 1, height: 70, alignItems: 'center', justifyContent: 'center' },
  label: Fonts.style.regular_12,
})
