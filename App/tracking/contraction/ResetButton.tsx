/*
 * Offers a reset while the store holds a series, and dispatches it only once the user has
 * confirmed. Whether the dialog is open is local state; whether there is a series comes from the
 * timer, so the button follows changes made elsewhere on the screen.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { ConfirmDialog } from '#/components/dialog'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { Icon } from '#/Images/icons'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { TimerActions } from '#/state/timer'

/** Ends the series, after asking. A contraction that is being timed is dropped. */
export function ResetButton({ isLocked }: { isLocked: boolean }) {
  const dispatch = useAppDispatch()
  const appearance = useAppearance()
  // Anything but null counts as a series, so the button works both during a contraction and
  // between two of them.
  const hasSeries = useAppSelector(({ timer }) => timer.contractionState !== null)
  const [isAsking, setAsking] = useState(false)
  // The colour follows the series alone. During a save the button is disabled through `isLocked`
  // but doesn't turn grey.
  const color = hasSeries ? 'text' : 'disabled'
  return (
    <>
      <Touchable
        disabled={!hasSeries || isLocked}
        onPress={() => setAsking(true)}
        style={styles.button}
      >
        <Icon name="reset" size={22} color={appearance[color]} />
        <AppText font="bold_16" color={color} style={styles.label}>
          {t('contractions.reset').toUpperCase()}
        </AppText>
      </Touchable>
      <ConfirmDialog
        visible={isAsking}
        title={t('contractions.reset')}
        message={t('contractions.reset_message')}
        positive={t('generic.yes')}
        negative={t('generic.no')}
        onConfirm={() => dispatch(TimerActions.resetContractions())}
        onClose={() => setAsking(false)}
      />
    </>
  )
}

/**
 * The label may shrink, so a long translation wraps beside the icon.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 8,
    minHeight: 48,
    marginTop: 8,
    marginBottom: 30,
    paddingHorizontal: 16,
  },
  label: { flexShrink: 1 },
})
