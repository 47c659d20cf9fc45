/*
 * Shows a button that opens one of three dialogs, depending on what is known about other babies at
 * the press. The outcome is kept in local state, and each dialog is drawn only for its own value.
 * Closing sets the state back to undefined, while choosing another baby goes through the store and
 * adding one goes through navigation.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'

import { useAppearance } from '#/components/appearance'
import { AppText } from '#/components/AppText'
import { BabySelectionModal } from '#/components/babyChoice'
import { ConfirmDialog, Dialog } from '#/components/dialog'
import { Touchable } from '#/components/Touchable'
import { t } from '#/i18n'
import { useAppNavigation } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { useAppDispatch, useAppSelector } from '#/state/hooks'

interface Props {
  hasOthers: boolean
  /** Whether the server has said which babies there are. Until then, "no child" may be wrong. */
  isKnown: boolean
}

/** Leads to the choice of another baby, or says that there is none. */
export function SwitchBaby({ hasOthers, isKnown }: Props) {
  const dispatch = useAppDispatch()
  const { text } = useAppearance()
  const { navigate } = useAppNavigation()
  // Affects only the title of the 'unknown' dialog. It is read live, so that title changes if the
  // connection does while the dialog is open.
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  // Undefined means that nothing is open. One value instead of three flags keeps two dialogs from
  // showing together.
  const [open, setOpen] = useState<'choice' | 'noChild' | 'unknown'>()
  const close = () => setOpen(undefined)

  // hasOthers is asked first, so a known other baby opens the choice even while isKnown is false.
  // With both false the outcome is 'unknown'. It is settled at the press: if isKnown turns true
  // later, the open dialog stays until it is closed.
  return (
    <>
      <Touchable
        onPress={() => setOpen(hasOthers ? 'choice' : isKnown ? 'noChild' : 'unknown')}
        style={[styles.button, { borderColor: text }]}
      >
        <AppText font="bold_14">{t('my_baby.switch')}</AppText>
      </Touchable>
      {open === 'choice' && (
        <BabySelectionModal
          onBabyListPress={() => dispatch(HomeActions.switchBabyAction(true))}
          cancelBabyPress={close}
        />
      )}
      {open === 'unknown' && (
        <Dialog
          title={t(isOnline ? 'generic.error_message' : 'my_baby.article_details_offline_text')}
          positive={t('login.ok')}
          positiveOnPress={close}
        />
      )}
      {open === 'noChild' && (
        <ConfirmDialog
          isIcon
          title={t('my_baby.no_child')}
          message={t('my_baby.no_child_message')}
          positive={t('my_baby.add_baby')}
          negative={t('my_baby.cancel')}
          onConfirm={() => navigate('AddBabyScreen')}
          onClose={close}
        />
      )}
    </>
  )
}

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    alignSelf: 'flex-start',
    minWidth: 100,
    minHeight: 48,
    paddingHorizontal: 16,
    marginTop: 10,
    borderWidth: 1.5,
    borderRadius: 24,
  },
})
