/*
 * Hands the pages to the shared pager and puts a row of controls with it: an arrow back, the dots
 * and an arrow on. The pager owns the current index and passes it to `renderDots` together with
 * `turn`, so swipes and arrows move the same position and nothing is tracked here.
 */
import { type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { IconButton } from '#/components/IconButton'
import { SliderIndicator } from '#/components/pageIndicator'
import { Pager } from '#/components/pager'
import { t } from '#/i18n'
import { Colors } from '#/shell/theme'

export interface Page {
  heading?: string
  image: ReactNode
  /**
   * Also the page's key in the pager, so no two pages of one set may share a title.
   */
  title: string
}

/** Pages to swipe through, with a dot for each. The arrows are for those who can't swipe. */
export function CustomViewPager({ data }: { data: readonly Page[] }) {
  const { accent } = useAppearance()
  // The first page has no arrow back and the last none onward: with seven pages, index 0 lacks the
  // left one and index 6 the right one. Each arrow's box is rendered regardless, and its fixed
  // width keeps the dots in place when an arrow goes.
  return (
    <Pager
      pages={data}
      keyOf={({ title }) => title}
      pageStyle={styles.page}
      renderPage={(item) => <CustomViewPagerChild item={item} />}
      renderDots={(index, turn) => (
        <View style={styles.controls}>
          <View style={styles.arrow}>
            {index > 0 && (
              <IconButton
                name="previous"
                label={t('accessibility_labels.back_label')}
                onPress={() => turn(-1)}
              />
            )}
          </View>
          <SliderIndicator
            itemCount={data.length}
            currentIndex={index}
            indicatorStyle={styles.dot}
            indicatorActiveColor={accent}
            indicatorInActiveColor={Colors.rgb_bdc3c7}
          />
          <View style={styles.arrow}>
            {index < data.length - 1 && (
              <IconButton name="next" label={t('profileSetup.next')} onPress={() => turn(1)} />
            )}
          </View>
        </View>
      )}
    />
  )
}

/**
 * A page without a heading leaves no gap for it, as the element isn't rendered at all.
 */
function CustomViewPagerChild({ item: { heading, image, title } }: { item: Page }) {
  return (
    <>
      {heading && (
        <AppText font="bold_18" align="center" style={styles.text}>
          {heading}
        </AppText>
      )}
      {image}
      <AppText font="bold_18" align="center" style={styles.text}>
        {title}
      </AppText>
    </>
  )
}

/**
 * The text stretches across the page, since the page centres its children and would otherwise
 * shrink it to its own width.
 */
const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', gap: 20, paddingHorizontal: 24 },
  text: { alignSelf: 'stretch', userSelect: 'none' },
  controls: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 12 },
  arrow: { width: 48, alignItems: 'center' },
  dot: { marginVertical: 24, marginStart: 4, marginEnd: 4 },
})
