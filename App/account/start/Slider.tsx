/*
 * Lays out titled texts as the pages of a `Pager`, which does the timing and the swiping. This
 * component supplies the interval, the direction of the turns, the look of a page and the dots.
 * The dots get their index from the pager, so no position is kept here.
 */
import { StyleSheet } from 'react-native'

import { AppText } from '#/components/AppText'
import { SliderIndicator } from '#/components/pageIndicator'
import { Pager } from '#/components/pager'
import { isRtl } from '#/i18n'
import { Colors, moderateScale, verticalScale } from '#/shell/theme'

/**
 * The title is also the key of its page, so two slides must not share one.
 */
interface Slide {
  title: string
  desc: string
}

interface Props {
  data: readonly Slide[]
  /** Milliseconds from one slide to the next. */
  timer: number
}

/** Short texts that take turns by themselves, and follow a swipe. */
export function Slider({ data, timer }: Props) {
  return (
    <Pager
      pages={data}
      keyOf={({ title }) => title}
      interval={timer}
      goesBackwards={isRtl()}
      pageStyle={styles.slide}
      renderPage={(slide) => <SliderChild {...slide} />}
      renderDots={(index) => (
        <SliderIndicator
          itemCount={data.length}
          currentIndex={index}
          indicatorStyle={styles.dot}
          indicatorActiveColor={Colors.rgb_ffcd00}
          indicatorInActiveColor={Colors.rgb_bdc3c7}
        />
      )}
    />
  )
}

/**
 * The heading role is on the title, and the tests find the visible slide by it. Font scaling is
 * off for both texts, whose line heights are fixed at 24 and 18.
 */
function SliderChild({ title, desc }: Slide) {
  return (
    <>
      <AppText
        allowFontScaling={false}
        role="heading"
        font="bold_20"
        style={[styles.text, styles.title]}
      >
        {title}
      </AppText>
      <AppText allowFontScaling={false} font="regular_14" style={[styles.text, styles.desc]}>
        {desc}
      </AppText>
    </>
  )
}

const styles = StyleSheet.create({
  slide: { alignItems: 'center' },
  text: {
    maxWidth: moderateScale(300),
    color: Colors.rgb_000000,
    textAlign: 'center',
    userSelect: 'none',
  },
  title: { marginBottom: verticalScale(7), lineHeight: 24 },
  desc: { lineHeight: 18, letterSpacing: 0.24 },
  dot: { marginVertical: verticalScale(8) },
})
