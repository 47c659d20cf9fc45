/*
 * Shows the stored profile with the user's unsaved edits laid over it. Opening the screen reloads
 * the profile if there is a connection; edits gather in `changes` until the back arrow hands them
 * to `saveProfile`. Loading, saving, log-out and deletion all go through `visit.run`, whose busy
 * state locks the name and decides what the arrow does.
 */
import { useEffect, useEffectEvent, useState } from 'react'

import { HeaderTitle } from '#/components/headers'
import { Screen } from '#/components/screen'
import { useStored } from '#/components/useStored'
import { t } from '#/i18n'
import { reloadProfile } from '#/services/profile'
import { GlobalConstants } from '#/shell/constants'
import { showFailureAlert } from '#/shell/failures'
import { getMotherProfile } from '#/storage/profile'

import { Fields, TextField } from '../form'
import { useVisit } from '../useVisit'

import { AccountActions } from './AccountActions'
import { BackToWork } from './BackToWork'
import { saveProfile } from './profileChanges'
import { type ProfileForm } from './profileRules'

/** The user's own profile, which the header's arrow saves, and the ways out of her account. */
export function MotherInfoScreen() {
  // `fail` is a hoisted function and reads `visit` when it is called, so it can be passed before
  // `visit` has a value.
  const visit = useVisit(fail)
  const { store } = visit
  const { value: stored } = useStored(['UserMotherProfile'], 'own', getMotherProfile)
  const mother = stored?.mother
  const [changes, setChanges] = useState<Partial<ProfileForm>>({})
  /** From log-out or deletion on, the screens beneath have no account to show. */
  const [isLeavingAccount, setLeavingAccount] = useState(false)
  // Worked out once, so a change of the store during the log-out does not alter the fields on the
  // way.
  const [isMom] = useState(() => {
    const { userRole } = store.getState().user
    return userRole !== GlobalConstants.CAREGIVER && userRole !== GlobalConstants.NONE
  })
  // Later spreads win: a stored name gives way to an edited one, and the empty text serves until
  // the profile has been read.
  const form = { name: '', ...mother, ...changes }
  const change = (more: Partial<ProfileForm>) => setChanges((before) => ({ ...before, ...more }))

  function fail() {
    // Once the user has left, an alert would appear over some other screen.
    if (!visit.signal.aborted) showFailureAlert({ onOk: visit.close })
  }

  async function load() {
    if (!store.getState().app.isInternetAvailable || (await reloadProfile(store))) return
    // The screen stays on the stored profile: it is the only way to log out.
    if (!visit.signal.aborted) showFailureAlert()
  }
  const open = useEffectEvent(() => visit.run(load))
  useEffect(() => open(), [])

  function leaveAccount(work: () => Promise<unknown>) {
    // The flag is raised inside the work, so it goes up when the work really starts. `finally`
    // lowers it after a refusal too, and the arrow works again.
    visit.run(() => {
      setLeavingAccount(true)
      return work().finally(() => setLeavingAccount(false))
    })
  }

  const onClickBackBtn = () => {
    // Has to come before the check for busy work: a log-out is busy work as well, and the next
    // branch would close the screen in the middle of it.
    if (isLeavingAccount) return
    // Nobody has to wait for a slow server in order to leave.
    if (visit.isBusy) return visit.close()
    // `saveProfile` also resolves to true if nothing differs or the change waits in the outbox, so
    // `fail` is left for a change that was not kept.
    visit.run(async () => ((await saveProfile(store, changes)) ? visit.close() : fail()))
  }

  return (
    <Screen
      name="mother_info_screen"
      header={<HeaderTitle title={t('more.mom_profile')} onBackPress={onClickBackBtn} />}
      onBack={isLeavingAccount ? () => undefined : undefined}
      isBusy={visit.isBusy}
    >
      <Fields>
        <TextField
          label={t('mom_information.mom_name')}
          value={form.name}
          onChange={(name) => change({ name })}
          isLocked={visit.isBusy}
        />
        <TextField label={t('login.email')} value={mother?.username ?? ''} isLocked />
        {isMom && <BackToWork form={form} onChange={change} />}
      </Fields>
      <AccountActions store={store} market={mother?.market} run={leaveAccount} />
    </Screen>
  )
}
