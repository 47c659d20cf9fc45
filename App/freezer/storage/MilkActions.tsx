/*
 * Draws a bar of picture buttons in three titled groups: adding, feeding and moving milk. Quick
 * adding and moving are left to the parent through callbacks, while pumping and bottle feeding
 * navigate to their own screens from here. Group puts a title above its buttons, and Action draws
 * one button, which is disabled for as long as it has no handler. On a cramped display the bar
 * loses its border and padding, and its groups may wrap.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { FittedText } from '#/components/fittedText'
import { isCramped } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { MilkActionDrawing } from '#/Images/milk'
import { TrackingDrawing } from '#/Images/trackings'
import { useAppNavigation } from '#/shell/navigation'

interface Props {
  /** Left out while the last container is still being sent. */
  onQuickAdd?: () => void
  onMove: () => void
}

const size = 65

/** The ways to add, feed and move milk. */
export function MilkActions({ onQuickAdd, onMove }: Props) {
  const { isDark, line } = useAppearance()
  const navigation = useAppNavigation()
  const pump = () =>
    navigation.navigate('BreastFeedingPumpingScreen', {
      saveToVirtualStorage: true,
      isSiriNameReturned: true,
    })
  return (
    <View style={isCramped() ? styles.wrapped : [styles.bar, { borderColor: line }]}>
      <Group title={t('virtual_freezer.add_milk')} isWide>
        <Action caption={t('virtual_freezer.quick')} onPress={onQuickAdd}>
          <MilkActionDrawing action="add" size={size} />
        </Action>
        <Action caption={t('virtual_freezer.pumping')} onPress={pump}>
          <TrackingDrawing kind="pumping" size={size} isDark={isDark} />
        </Action>
      </Group>
      <Group title={t('virtual_freezer.feed_milk')}>
        <Action
          caption={t('breastfeeding_pump.bottle')}
          label={t('accessibility_labels.bottle_tracking_label')}
          onPress={() => navigation.navigate('BottleTrackingScreen')}
        >
          <TrackingDrawing kind="bottle" size={size} isDark={isDark} />
        </Action>
      </Group>
      <Group title={t('virtual_freezer.move_milk')}>
        <Action label={t('virtual_freezer.move_milk')} onPress={onMove}>
          <MilkActionDrawing action="move" size={size} />
        </Action>
      </Group>
    </View>
  )
}

/**
 * The title box takes up the spare height. When one title needs two lines and its neighbour one,
 * the drawings below them still line up.
 */
function Group(props: { title: string; isWide?: boolean; children: ReactNode }) {
  return (
    <View style={[styles.group, props.isWide && styles.wide]}>
      <View style={styles.title}>
        <FittedText role="heading" font="bold_12" align="center" numberOfLines={2}>
          {props.title}
        </FittedText>
      </View>
      <View style={styles.actions}>{props.children}</View>
    </View>
  )
}

interface ActionProps {
  caption?: string
  /**
   * Needed where there is no caption, as for moving milk, because the button then shows no words
   * of its own.
   */
  label?: string
  /**
   * Leaving it out disables the button but keeps it in its place, so the bar doesn't shift while a
   * container is being sent.
   */
  onPress?: () => void
  children: ReactNode
}

function Action({ caption, label, onPress, children }: ActionProps) {
  return (
    <Touchable aria-label={label} disabled={!onPress} onPress={onPress} style={styles.action}>
      {children}
      {/* The blank keeps all drawings on one line. */}
      <FittedText font="regular_12" align="center" numberOfLines={1}>
        {caption ?? '\u00a0'}
      </FittedText>
    </Touchable>
  )
}

/**
 * The wide group holds two buttons, so it gets two shares against one for each other group: of 376
 * points, 188, 94 and 94, which leaves about 94 for every button. When cramped it fills a whole
 * row, and the other two groups share the next.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: 4, padding: 8, borderTopWidth: StyleSheet.hairlineWidth },
  wrapped: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  group: { flex: 1, gap: 6 },
  wide: isCramped() ? { flex: 0, flexBasis: '100%' } : { flex: 2 },
  title: { flexGrow: 1, justifyContent: 'center' },
  actions: { flexDirection: 'row' },
  action: { flex: 1, alignItems: 'center', gap: 4 },
})
