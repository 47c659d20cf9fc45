/*
 * Edits one caregiver and saves on leaving: the back arrow runs `onUpdate`, which writes just the
 * values that differ from the stored row and then closes the visit. The footer button depends on
 * the status. A caregiver with status 1 can be deleted after a question; another gets an
 * invitation code, shown in a dialog. This work goes through `visit.run`, and what fails is mostly
 * reported by `fail`, whose text in `problem` opens the error dialog.
 */
import { useState } from 'react'

import { ErrorDialog } from '#/components/dialog'
import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { useEntered } from '#/components/useEntered'
import { t } from '#/i18n'
import { CaregiverAvatar } from '#/Images/family'
import { failureText, showFailureAlert } from '#/shell/failures'
import { useAppRoute } from '#/shell/navigation'
import { changedValues } from '#/shell/values'
import { useAppSelector } from '#/state/hooks'

import { MainButton } from '../form'
import { DeleteQuestion } from '../DeleteQuestion'
import { PhotoBanner } from '../PhotoBanner'
import { type PhotoDialog, PhotoDialogs } from '../PhotoDialogs'
import { useVisit } from '../useVisit'

import { changeCaregiver, inviteCaregiver, removeCaregiver } from './caregiverChanges'
import { CaregiverFields, CaregiverPhotoBox } from './CaregiverFields'
import { relationshipOf } from './caregiverRules'
import { InviteDialog } from './InviteDialog'
import { useAvatar } from './useAvatar'
import { useCurrentCaregiver } from './useCaregivers'

/** One caregiver, to be changed, invited again or removed. The header's arrow saves. */
export function CaregiverInfoScreen() {
  const { selectedCaregiverData: opened, editMode } = useAppRoute<'CaregiverInfoScreen'>().params
  const row = useCurrentCaregiver(opened)
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const [problem, setProblem] = useState<string>()
  const visit = useVisit(fail)
  const { store } = visit
  const avatar = useAvatar(visit, { storedId: row.avatar, onFailure: fail })
  const [name, setName] = useEntered(row.name)
  // Outside edit mode the role starts at 0, for which `relationshipOf` finds nothing, so the
  // footer button stays disabled until a relationship is chosen.
  const [role, setRole] = useEntered(editMode ? row.role : 0)
  const [code, setCode] = useState<string>()
  const [dialog, setDialog] = useState<PhotoDialog>()
  const [isAsking, setAsking] = useState(false)
  const hasJoined = row.status === 1
  // An emptied name or a role of 0 falls back to the stored value. With "Jonas" stored and the
  // field blank, the name stays "Jonas" and leaving doesn't save an empty one.
  const caregiver = {
    id: row.id,
    name: name || row.name,
    role: role || row.role,
    avatar: avatar.id,
  }

  // As a function declaration this is hoisted, so `useVisit` can take it above although it reads
  // `visit` itself. It must not be called before `visit` has been assigned.
  function fail() {
    setProblem(failureText(visit.store.getState()))
  }

  // Without an id or a change nothing is sent and the visit just closes. "failed" keeps the screen
  // open with its edits. "gone" tells the user that the change is lost and closes, as there is no
  // row left to change. "kept", the offline case, closes just as "sent" does.
  async function onUpdate() {
    const changes = changedValues(caregiver, row)
    const isChanged = Object.keys(changes).length > 0
    const outcome =
      row.id &&
      isChanged &&
      (await changeCaregiver(store, { id: row.id, ...changes }, avatar.unsentPhoto))
    if (outcome === 'failed') return fail()
    if (outcome === 'gone') {
      showFailureAlert({ message: `${t('generic.change_lost')}\n\n${row.name}` })
    }
    visit.close()
  }

  async function onResendInvite() {
    if (!isOnline) return fail()
    const invitation = await inviteCaregiver(store, caregiver)
    if (invitation) setCode(invitation)
    else fail()
  }

  // The screen closes only when the removal has succeeded. Offline no request is made, and the
  // caregiver stays.
  async function remove() {
    if (isOnline && (await removeCaregiver(store, row.id))) visit.close()
    else fail()
  }

  return (
    <Screen
      name="caregiver_detail_screen"
      header={<HeaderTitle title={name} onBackPress={() => visit.run(onUpdate)} />}
      footer={
        <MainButton
          title={t(hasJoined ? 'generic.delete' : 'caregivers.resend_invite')}
          disabled={visit.isBusy || !name || !relationshipOf(role)}
          onPress={() => (hasJoined ? setAsking(true) : visit.run(onResendInvite))}
        />
      }
      isBusy={visit.isBusy}
    >
      {avatar.isShown ? (
        <PhotoBanner uri={avatar.uri} standIn={<CaregiverAvatar size={70} />} onShow={setDialog} />
      ) : (
        <CaregiverPhotoBox onPress={() => setDialog('edit')} />
      )}
      <CaregiverFields
        {...{ name, role }}
        onNameChange={setName}
        onRoleChange={setRole}
        isLocked={visit.isBusy}
      />
      <PhotoDialogs
        shown={dialog}
        onShow={setDialog}
        onPick={avatar.pick}
        onDelete={avatar.remove}
      />
      <DeleteQuestion
        visible={isAsking}
        onDelete={() => visit.run(remove)}
        onClose={() => setAsking(false)}
      />
      {code && (
        <InviteDialog
          code={code}
          onClose={() => setCode(undefined)}
          onShared={() => {
            // Inviting saves none of the edits in the form, so they are saved now, and the screen
            // closes unless that fails.
            setCode(undefined)
            visit.run(onUpdate)
          }}
        />
      )}
      {problem && <ErrorDialog message={problem} onClose={() => setProblem(undefined)} />}
    </Screen>
  )
}
