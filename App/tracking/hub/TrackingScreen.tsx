/*
 * Lays out the hub page: sections of tiles, the feeding shortcuts, a floating close button and the
 * question about notifications. Which tiles carry a stopwatch is worked out from the store
 * together with side notes that are read from storage whenever the page gets focus. Tools and
 * contractions navigate directly. Entries about the baby go through `openForBaby`, which looks the
 * baby up first and may lead to the screen that adds one instead.
 */
import { type ReactNode, useCallback, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useFocusEffect } from '@react-navigation/native'
import { shallowEqual } from 'react-redux'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { Screen } from '#/components/screen'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { CloseDrawing } from '#/Images/addAndClose'
import { type Tool, ToolDrawing } from '#/Images/tools'
import { TrackingDrawing, type TrackingKind } from '#/Images/trackings'
import { beginEntry } from '#/services/babies/betweenEntries'
import { hasPumpSupport } from '#/shell/locale'
import { useAppNavigation } from '#/shell/navigation'
import { Metrics, verticalScale } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'

import { returnToTab } from '#/components/entry/returnToTab'
import { useShortcutTaken } from '#/components/entry/useShortcutTaken'

import { breastfeedingOf, type Sides } from './breastfeeding'
import { BreastfeedingShortcuts } from './BreastfeedingShortcuts'
import { NotificationConsent } from './NotificationConsent'
import { openPumping } from './pumping'
import { activeStopwatches, nothingNoted, readNotedSides } from './stopwatches'
import { Tile, tileSize } from './Tile'
import { useBabyNavigation } from './useBabyNavigation'

/** From here every kind of entry is made, and the tools beside them are reached. */
export function TrackingScreen() {
  const navigation = useAppNavigation()
  // Gives a promise, because the baby is looked up before anything opens; the handlers drop it
  // with `void`. It takes a route and its parameters as `navigate` does, so `openPumping` can be
  // handed it in place of `navigate`.
  const openForBaby = useBabyNavigation()
  // Decides only whether the freezer tile appears; the other three tools are there in any market.
  const hasStorage = useAppSelector(({ user, remoteConfig }) =>
    hasPumpSupport(remoteConfig.markets, user.userProfile?.mother?.market ?? ''),
  )
  // Used twice: it sends the pumping tile straight to the linked pump, ahead of the paired ones,
  // and it highlights the shortcut for both sides.
  const isPumpConnected = useAppSelector(({ home }) => home.isConnected)
  // The fallback stands outside the selector. An empty array made inside it would be a new
  // reference on each run, which the store hook would take for a change.
  const pairedPumps = useAppSelector(({ home }) => home.scannedList) ?? []
  // The selector builds a new object each time, so without `shallowEqual` any change in the store
  // would render the page again. Both fields are needed: `breastfeedingOf` reads the button state
  // for a shortcut and the timer state for the tile.
  const bothSides = useAppSelector(
    ({ timer: { bfBothButtonState, bfBothTimerState } }) => ({
      bfBothButtonState,
      bfBothTimerState,
    }),
    shallowEqual,
  )
  const noted = useNotedSides()
  // Compared flag by flag, since `activeStopwatches` returns a new object each time. When
  // `bfLeftState` goes from 'true' to 'pause', for example, `left` and `breastfeeding` stay true
  // and this selector causes no new render.
  const isTimed = useAppSelector((state) => activeStopwatches(state, noted), shallowEqual)

  // Runs when the page is mounted, and is not repeated when the page merely gets focus again,
  // unlike the reading of the notes.
  useEffect(beginEntry, [])
  useShortcutTaken('more')

  // Without `sides` this is the tile, which names no side and opens both only if their common
  // timer runs. With 'left' and a `bfBothButtonState` of null, only the left side is pressed; with
  // 'pause' there, both are. The tile calls it from an arrow function so that nothing passed by
  // the touch can arrive as `sides`.
  const breastfeed = (sides?: Sides) =>
    void openForBaby('BreastFeedingScreen', breastfeedingOf(sides, bothSides))

  return (
    <Screen
      name="tracking_screen"
      scrollProps={{ bounces: false }}
      contentStyle={styles.content}
      floating={
        <Touchable
          aria-label={t('accessibility_labels.close_button')}
          onPress={() => void returnToTab()}
          style={styles.close}
        >
          <CloseDrawing size={closeSize} />
        </Touchable>
      }
    >
      <Section title={t('tracking.tools')}>
        <Row>
          {hasStorage && (
            <ToolTile
              tool="milkStorage"
              label={t('tracking.freezer')}
              onPress={() => navigation.navigate('FreezerTrackingScreen')}
            />
          )}
          <ToolTile
            tool="checklists"
            label={t('tracking.checklists')}
            onPress={() => navigation.navigate('ChecklistScreen')}
          />
          <ToolTile
            tool="tests"
            label={t('tracking.questionnaires')}
            onPress={() => navigation.navigate('TestsScreen')}
          />
          <ToolTile
            tool="reminders"
            label={t('tracking.reminders')}
            onPress={() => navigation.navigate('ReminderScreen')}
          />
        </Row>
      </Section>
      <Section title={t('tracking.mom')}>
        <Row>
          <EntryTile
            kind="contraction"
            label={t('tracking.contraction')}
            isTimed={isTimed.contraction}
            onPress={() => navigation.navigate('ContractionScreen')}
          />
        </Row>
      </Section>
      <Section title={t('tracking.baby')}>
        <Row>
          <EntryTile
            kind="nappy"
            label={t('tracking.nappy')}
            onPress={() => void openForBaby('NappyTrackingScreen')}
          />
          <EntryTile
            kind="bottle"
            label={t('bottle_tracking.bottle')}
            onPress={() => void openForBaby('BottleTrackingScreen')}
          />
          <EntryTile
            kind="sleep"
            label={t('tracking.sleep')}
            isTimed={isTimed.sleep}
            onPress={() => void openForBaby('SleepScreen')}
          />
          <EntryTile
            kind="length"
            label={t('tracking.growth')}
            onPress={() => void openForBaby('GrowthScreen')}
          />
        </Row>
        <Row>
          <EntryTile
            kind="weight"
            label={t('tracking.weight')}
            onPress={() => void openForBaby('WeightScreen')}
          />
          <EntryTile
            kind="breastfeeding"
            label={t('tracking.breastfeed')}
            isTimed={isTimed.breastfeeding}
            onPress={() => breastfeed()}
          />
          <EntryTile
            kind="pumping"
            label={t('tracking.pumping')}
            isTimed={isTimed.pumping}
            onPress={() => openPumping(openForBaby, isPumpConnected, pairedPumps)}
          />
          <EntryTile
            kind="picture"
            label={t('tracking.picture')}
            onPress={() => void openForBaby('PictureTrackingScreen')}
          />
        </Row>
      </Section>
      <BreastfeedingShortcuts
        isLeftTimed={isTimed.left}
        isRightTimed={isTimed.right}
        areBothActive={(noted.left && noted.right) || isPumpConnected}
        onPress={breastfeed}
      />

      <NotificationConsent />
    </Screen>
  )
}

/** Read again each time the page comes forward: other screens change them. */
function useNotedSides() {
  // Starts with no side noted and fills in once storage has answered. On a later focus the old
  // notes stay in place until the new ones arrive, so the marks don't flicker.
  const [noted, setNoted] = useState(nothingNoted)
  // The callback must stay the same function: a new one on each render would run the effect again,
  // and each reading sets a new object, which renders again without end. `void` turns the promise
  // into undefined, because a focus effect may return nothing but a cleanup function.
  useFocusEffect(useCallback(() => void readNotedSides().then(setNoted), []))
  return noted
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <AppText role="heading" font="bold_16" style={styles.title}>
        {title}
      </AppText>
      {children}
    </View>
  )
}

/**
 * Four tiles of 25% fill one row. When the labels are large, each tile is 100% wide, and wrapping
 * puts them below one another.
 */
const Row = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>

/**
 * What both kinds of tile pass on to `Tile` unchanged. A missing `isTimed` counts as false there.
 */
interface TileProps {
  label: string
  isTimed?: boolean
  onPress: () => void
}

/**
 * Takes `tool` out for the drawing and spreads the rest, so `Tile` never sees it. The drawing gets
 * `tileSize`, the size that `Tile` expects of its children.
 */
function ToolTile({ tool, ...props }: TileProps & { tool: Tool }) {
  const { isDark } = useAppearance()
  return (
    <Tile {...props}>
      <ToolDrawing tool={tool} size={tileSize} isDark={isDark} />
    </Tile>
  )
}

/**
 * Works as `ToolTile` does, with the drawings of the entries.
 */
function EntryTile({ kind, ...props }: TileProps & { kind: TrackingKind }) {
  const { isDark } = useAppearance()
  return (
    <Tile {...props}>
      <TrackingDrawing kind={kind} size={tileSize} isDark={isDark} />
    </Tile>
  )
}

/**
 * Sizes the drawing and also the free space below the rows. On a screen lower than 720 that space
 * is 12 + 70 = 82; otherwise it is 140 plus the scaled 20.
 */
const closeSize = 70

/** Where the plus was that opened the page; small phones have other things there. */
const closeBottom = Metrics.screenHeight < 720 ? 12 : 70 + verticalScale(20)

/**
 * Scaled sizes and `closeBottom` are worked out once, when the module loads, and don't follow a
 * later change of the window.
 */
const styles = StyleSheet.create({
  content: {
    gap: verticalScale(12),
    paddingTop: 8,
    paddingHorizontal: 8,
    // The last rows can be moved clear of the button that lies over the page.
    paddingBottom: closeBottom + closeSize,
  },
  section: { gap: 4 },
  title: { marginHorizontal: 12 },
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  close: { position: 'absolute', bottom: closeBottom, end: verticalScale(10) },
})
