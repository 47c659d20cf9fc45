/*
 * Selects the rows to show from the store and presents them in one of two ways. Normally a pager
 * shows one row at a time and turns every three seconds; with a screen reader on, the rows are
 * listed together and nothing moves. Losing focus stops the interval and puts the rows out of
 * sight.
 */
import { StyleSheet, View } from 'react-native'
import { useIsFocused } from '@react-navigation/native'
import { shallowEqual } from 'react-redux'

import { useAppearance } from '#/components/appearance'
import { SliderIndicator } from '#/components/pageIndicator'
import { Pager } from '#/components/pager'
import { useScreenReader } from '#/platform/screenReader'
import { Colors } from '#/shell/theme'
import { useAppSelector } from '#/state/hooks'

import { BannerRow } from './BannerRow'
import { type Row, shownRows } from './rows'

/** The stopwatches that run or are paused, one at a time. Without any it takes no room. */
export function BottomBanner() {
  // The selector builds a new array at each call. Its elements are constant objects, so comparing
  // them one by one avoids a render at every store change.
  const rows = useAppSelector(shownRows, shallowEqual)
  return rows.length > 0 && <Rows rows={rows} />
}

/**
 * Kept apart from BottomBanner so that its hooks run only while there is a row to show.
 */
function Rows({ rows }: { rows: readonly Row[] }) {
  const { pick, line, disabled, secondaryText } = useAppearance()
  const isInFront = useIsFocused()
  const isReadAloud = useScreenReader()
  return (
    <View style={{ backgroundColor: pick(Colors.rgb_efdae3, line) }}>
      {isReadAloud ? (
        // A page that turns by itself would take the screen reader's focus away.
        rows.map((row) => <BannerRow key={row.type} row={row} isInSight={isInFront} />)
      ) : (
        <Pager
          pages={rows}
          keyOf={({ type }) => type}
          interval={isInFront ? 3000 : undefined}
          renderPage={(row, isShown) => <BannerRow row={row} isInSight={isShown && isInFront} />}
          renderDots={(index) =>
            rows.length > 1 && (
              <SliderIndicator
                itemCount={rows.length}
                currentIndex={index}
                indicatorContainerStyle={styles.dots}
                indicatorStyle={styles.dot}
                indicatorActiveWidth={14}
                indicatorActiveColor={secondaryText}
                indicatorInActiveColor={pick(disabled, Colors.rgb_898d8d)}
              />
            )
          }
        />
      )}
    </View>
  )
}

/**
 * The dots lie over the lower edge of the row, so they must let presses through to it.
 */
const styles = StyleSheet.create({
  dots: { position: 'absolute', bottom: 4, pointerEvents: 'none' },
  dot: { width: 6, height: 6, marginStart: 3, marginEnd: 3 },
})
