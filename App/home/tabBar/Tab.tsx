import { Pressable, StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { FittedText } from '#/components/fittedText'
import { t } from '#/i18n'
import { TabDrawing } from '#/Images/tabs'
import { type TabName, tabs } from '#/shell/navigation'
import { Colors } from '#/shell/theme'

const labels = {
  Baby: 'tab_bar.my_baby',
  Stats: 'tab_bar.stats',
  Shop: 'tab_bar.shop',
  Album: 'tab_bar.album',
  More: 'tab_bar.more',
} as const

interface Props {
  name: string
  isFocused: boolean
  /** It opens outside the app, so it is never the tab in front. */
  isOutside: boolean
  onPress: () => void
}

const isTab = (name: string): name is TabName => name in tabs

export function Tab({ name, isFocused, isOutside, onPress }: Props) {
  const { isDark, accentText: focused, pick } = useAppearance()
  if (!isTab(name)) return null
  const other = pick(Colors.rgb_767676, Colors.white)
  // In the dark the accent colour alone marks the tab in front.
  const isFilled = isFocused && !isDark
  return (
    <Pressable role="tab" aria-selected={isFocused} onPress={onPress} style={styles.tabContainer}>
      <TabDrawing
        tab={name}
        isFocused={isFilled && !isOutside}
        color={isFocused ? focused : Colors.rgb_888B8D}
        size={21}
      />
      <FittedText
        allowFontScaling={false}
        numberOfLines={1}
        font={isFilled ? 'bold_12' : 'regular_12'}
        style={{ color: isFocused ? focused : other }}
      >
        {t(labels[name])}
      </FittedText>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  tabContainer: {
    flex: 1,
    height: 70,
    gap: 6,
    paddingHorizontal: 2,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
