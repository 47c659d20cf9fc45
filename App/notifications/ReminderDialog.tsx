/*
 * Shows a due reminder as a card over the screen, with a bell, the reminder's text and two
 * answers. The component keeps no state and closes nothing itself: each press goes to one of the
 * three callbacks, and the caller decides what follows. Back, a press beside the card and a press
 * on the card outside its buttons all end in `closePopup`.
 */
import { Pressable, StyleSheet, View } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { type DialogProps, Overlay, ScrollingContent } from '#/components/dialog'
import { isCramped } from '#/components/fontScale'
import { t } from '#/i18n'

import { CategoryDrawing } from './CategoryDrawing'
import { PromptButton } from './PromptButton'
import { isCountdown } from './reminderRules'

interface Props extends Pick<DialogProps, 'comesByItself'> {
  /** The reminder's name and time. */
  title: string
  /**
   * Decides only how the repeat button is labelled.
   */
  reminderType?: string
  /** STOP. */
  onClose: () => void
  /** The repeat button. */
  onPressYes: () => void
  /** A press anywhere else. */
  closePopup: () => void
}

/** A reminder has fallen due: the user stops it for good, or has it repeated. */
export function ReminderDialog({ title, reminderType, closePopup, ...props }: Props) {
  const { surface } = useAppearance()
  // A countdown offers to repeat, any other reminder to repeat tomorrow. Both labels lead to the
  // same `onPressYes`.
  const repeat = isCountdown({ reminderType })
    ? t('tracking.repeat').toUpperCase()
    : t('tracking.repeat_tomorrow')
  // When space is cramped the buttons stand one above the other and get no `flex`, which would
  // then share out height instead of width.
  const inRow = !isCramped()
  return (
    <Overlay
      label={t('tracking.reminder')}
      comesByItself={props.comesByItself}
      onBack={closePopup}
      onPressBeside={closePopup}
    >
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={closePopup}
        style={[styles.card, { backgroundColor: surface }]}
      >
        <ScrollingContent>
          <View style={styles.texts}>
            <CategoryDrawing size={56} />
            <AppText role="heading" font="bold_20" align="center">
              {t('tracking.reminder')}
            </AppText>
            <AppText align="center">{title}</AppText>
          </View>
        </ScrollingContent>
        <View style={[styles.buttons, inRow && styles.row]}>
          <PromptButton
            title={t('sleep.stop').toUpperCase()}
            onPress={props.onClose}
            style={inRow && styles.stop}
          />
          <PromptButton
            title={repeat}
            onPress={props.onPressYes}
            isSecond
            style={inRow && styles.repeat}
          />
        </View>
      </Pressable>
    </Overlay>
  )
}

/**
 * In a row the buttons divide the width 2 to 3: of 262 points, 12 go to the gap, 100 to stop and
 * 150 to repeat. `flexShrink` lets a long card give way to the screen's height.
 */
const styles = StyleSheet.create({
  card: {
    flexShrink: 1,
    alignSelf: 'stretch',
    gap: 20,
    marginHorizontal: 10,
    padding: 20,
    borderRadius: 20,
    cursor: 'auto',
  },
  texts: { alignItems: 'center', gap: 8 },
  buttons: { gap: 12 },
  row: { flexDirection: 'row' },
  stop: { flex: 2 },
  repeat: { flex: 3 },
})
