/*
 * Shows the time of the linked pump as large digits, with the goal above them and the caller's
 * children opposite. The parent passes the goal in, while the running time is read from the store
 * here. `isGoalAhead` decides whether there is a goal to show and whether a press does anything;
 * the direction chosen by a press is handed to `Digits`, the one part that follows each second.
 */
import { type ReactNode, useState } from 'react'
import { StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { fontScaleCap } from '#/components/fontScale'
import { Touchable } from '#/components/Touchable'
import { Icon } from '#/Images/icons'
import { getFormattedTime, getHHMMSS } from '#/shell/dates'
import { useAppSelector } from '#/state/hooks'

import { isGoalAhead, shownSeconds } from './liveRules'
import { linkedValues } from './useLink'

/** Hours come first in Arabic too. Android has no style for that, so the text begins with this mark. */
const leftToRight = '\u200e'

interface Props {
  /** Seconds. */
  goal: number
  /** Stands opposite the goal. */
  children: ReactNode
}

/** The pump's own time. While a goal lies ahead, a press changes between what is left and what has passed. */
export function PumpTimer({ goal, children }: Props) {
  const { text, secondaryText } = useAppearance()
  // This outlives the goal: once the goal is reached `shownSeconds` ignores it, and if a later
  // goal lies ahead the last choice applies again.
  const [countsDown, setCountsDown] = useState(true)
  // Selecting the yes or no rather than the time means that this part is drawn again when the goal
  // is reached or changed, not each second.
  const hasGoal = useAppSelector((state) => isGoalAhead(linkedValues(state)))
  return (
    <View style={styles.fill}>
      <View style={styles.top}>
        <View style={styles.row}>
          {hasGoal && <Icon name="goal" size={20} color={text} />}
          {hasGoal && <AppText font="bold_14">{getFormattedTime(goal)}</AppText>}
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
        <Digits countsDown={countsDown} />
      </Touchable>
    </View>
  )
}

function Digits({ countsDown }: { countsDown: boolean }) {
  // With a goal of 900 and 300 seconds passed, this is 600 counting down and 300 counting up. From
  // 900 on it is the time passed in either case, so it never falls below zero.
  const seconds = useAppSelector((state) => shownSeconds(linkedValues(state), countsDown))
  return (
    <AppText font="bold_32" maxFontSizeMultiplier={fontScaleCap.button} style={styles.digits}>
      {leftToRight + getHHMMSS(seconds).formatTime}
    </AppText>
  )
}

const styles = StyleSheet.create({
  fill: { flexGrow: 1 },
  top: { flexDirection: 'row', justifyContent: 'space-between' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  timer: { flexGrow: 1, justifyContent: 'center', minHeight: 64, marginVertical: 7 },
  digits: { fontVariant: ['tabular-nums'] },
})
