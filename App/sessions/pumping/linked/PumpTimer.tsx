import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { fontScaleCap } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { Icon } from '#/Images/icons'
import { getFormattedTime, getHHMMSS } from '#/shell/dates'

import { isGoalAhead, type LiveValues, shownSeconds } from './liveRules'

/** Hours come first in Arabic too. Android has no style for that, so the text begins with this mark. */
const leftToRight = '\u200e'

interface Props {
  live: LiveValues
  /** Stands opposite the goal. */
  children: ReactNode
}

/** The pump's own time. While a goal lies ahead, a press changes between what is left and what has passed. */
export function PumpTimer({ live, children }: Props) {
  const { text, secondaryText } = useAppearance()
  const [countsDown, setCountsDown] = useState(true)
  const hasGoal = isGoalAhead(live)
  return (
    <View>
      <View style={styles.top}>
        <View style={styles.row}>
          {hasGoal && <Icon name="goal" size={20} color={text} />}
          {hasGoal && <AppText font="bold_14">{getFormattedTime(live.goal)}</AppText>}
        </View>
        {children}
      </View>
      <Touchable
        role={hasGoal ? 'button' : 'timer'}
        disabled={!hasGoal}
        onPress={() => setCountsDown(!countsDown)}
        style={[styles.row, styles.timer]}
      >
        {hasGoal && (
          <Icon name={countsDown ? 'countDown' : 'countUp'} size={24} color={secondaryText} />
        )}
        <AppText font="bold_32" maxFontSizeMultiplier={fontScaleCap.button} style={styles.digits}>
          {leftToRight + getHHMMSS(shownSeconds(live, countsDown)).formatTime}
        </AppText>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', justifyContent: 'space-between' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  timer: { justifyContent: 'center', minHeight: 64, marginTop: 14 },
  digits: { fontVariant: ['tabular-nums'] },
})
