/*
 * Lists the caregivers of the family, each row opening that person's details in edit mode, with a
 * last row for adding one. That row stays visible to a user who may not invite, and explains the
 * refusal instead of navigating. Loading and its failure come from `useCaregivers`, while the
 * refusal is the screen's own state, so each dialog is dismissed separately.
 */
import { useState } from 'react'

import { ErrorDialog } from '#/components/dialog'
import { HeaderTitle } from '#/components/headers'
import { MenuRow } from '#/components/MenuRow'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { AddCircle } from '#/Images/family'
import { GlobalConstants } from '#/shell/constants'
import { useAppNavigation } from '#/shell/navigation'
import { useAppSelector } from '#/state/hooks'

import { rowPictureSize } from '../form'

import { CaregiverRow } from './CaregiverRow'
import { useCaregivers } from './useCaregivers'

/** Whom the user has invited into her family. */
export function CareGiversScreen() {
  const navigation = useAppNavigation()
  const { caregivers, state, dismissFailure } = useCaregivers()
  // Only the pure caregiver role is turned away. A user who is both mother and caregiver has a
  // different role value and can invite.
  const canInvite = useAppSelector(({ user }) => user.userRole !== GlobalConstants.CAREGIVER)
  // Set by pressing the add row without the right to invite, and cleared when the dialog closes,
  // so another press shows it again.
  const [isRefused, setRefused] = useState(false)

  return (
    <Screen
      name="caregivers_list"
      header={
        <HeaderTitle title={t('caregivers.caregivers_title')} onBackPress={navigation.goBack} />
      }
      isBusy={state === 'loading'}
    >
      {caregivers.map((caregiver) => (
        <CaregiverRow
          key={caregiver.id}
          caregiver={caregiver}
          onPress={() =>
            navigation.navigate('CaregiverInfoScreen', {
              selectedCaregiverData: caregiver,
              editMode: true,
            })
          }
        />
      ))}
      <MenuRow
        title={t('caregivers.add_new_caregiver')}
        drawing={<AddCircle size={rowPictureSize} />}
        onPress={() => (canInvite ? navigation.navigate('AddCareGiverScreen') : setRefused(true))}
      />
      {state === 'failed' && <ErrorDialog onClose={dismissFailure} />}
      {isRefused && (
        <ErrorDialog
          message={t('caregivers.add_cg_error_message')}
          onClose={() => setRefused(false)}
        />
      )}
    </Screen>
  )
}
