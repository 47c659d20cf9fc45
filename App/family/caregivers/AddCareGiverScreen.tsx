/*
 * Collects a name, role and photo for a new caregiver, saves the person, and then asks for the
 * invitation code that the closing dialog shows. The two steps are separate: a caregiver can be
 * saved while the invitation fails, and pressing the button again repeats both with the same id.
 * Problems from the form, the photo and the requests share one error dialog.
 */
import { useState } from 'react'

import { ErrorDialog } from '#/components/dialog'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { t } from '#/i18n'
import { failureText } from '#/shell/failures'
import { uuidV4 } from '#/shell/values'

import { MainButton } from '../form'
import { type PhotoDialog, PhotoDialogs } from '../PhotoDialogs'
import { useVisit } from '../useVisit'

import { inviteCaregiver, saveCaregiver } from './caregiverChanges'
import { CaregiverFields, CaregiverPhotoBox } from './CaregiverFields'
import { InviteDialog } from './InviteDialog'
import { useAvatar } from './useAvatar'

/** Adds a caregiver to the user's family, and gets the code with which that person joins. */
export function AddCareGiverScreen() {
  const [problem, setProblem] = useState<string>()
  const visit = useVisit(fail)
  const { store } = visit
  const avatar = useAvatar(visit, { onFailure: fail })
  /** The id is made once, so a repeated save adds no second caregiver. */
  const [id] = useState(uuidV4)
  const [name, setName] = useState('')
  // 0 stands for no role chosen, and keeps the save button disabled.
  const [role, setRole] = useState(0)
  const [code, setCode] = useState<string>()
  const [dialog, setDialog] = useState<PhotoDialog>()

  function fail() {
    setProblem(failureText(visit.store.getState()))
  }

  async function onSubmit() {
    // Without a current baby in the mother's profile nothing is sent, and the user is asked to add
    // a baby first.
    if (!store.getState().user.userProfile?.mother?.currentBabyClientId) {
      return setProblem(t('generic.add_new_baby'))
    }
    const caregiver = { id, name, role, avatar: avatar.id }
    const outcome = await saveCaregiver(store, caregiver, avatar.unsentPhoto)
    if (outcome === 'failed' || outcome === 'gone') return fail()
    // A caregiver who is merely kept gets no code now, so the visit ends without the invitation
    // dialog.
    if (outcome === 'kept') return visit.close()
    // The connection can drop during the save, so it is checked again before a code is requested.
    // The form stays open for another try.
    if (!store.getState().app.isInternetAvailable) return fail()
    const invitation = await inviteCaregiver(store, caregiver)
    if (invitation) setCode(invitation)
    else fail()
  }

  // Serves both closing and sharing: the code is cleared first, which takes the dialog away, and
  // then the screen closes.
  const leave = () => {
    setCode(undefined)
    visit.close()
  }

  return (
    <Screen
      name="caregivers_addnew"
      header={<HeaderTitle title={t('caregivers.add_new_caregiver')} onBackPress={visit.close} />}
      footer={
        <MainButton
          title={t('caregivers.save_and_invite')}
          disabled={visit.isBusy || !name || !role}
          onPress={() => visit.run(onSubmit)}
        />
      }
      isBusy={visit.isBusy}
    >
      <CaregiverPhotoBox uri={avatar.uri} onPress={() => setDialog('source')} />
      <CaregiverFields
        {...{ name, role }}
        onNameChange={setName}
        onRoleChange={setRole}
        isLocked={visit.isBusy}
      />
      <PhotoDialogs shown={dialog} onShow={setDialog} onPick={avatar.pick} />
      {code && <InviteDialog code={code} onClose={leave} onShared={leave} />}
      {problem && <ErrorDialog message={problem} onClose={() => setProblem(undefined)} />}
    </Screen>
  )
}
