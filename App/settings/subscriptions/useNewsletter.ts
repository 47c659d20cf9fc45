import { useEffect, useEffectEvent, useState } from 'react'
import { useStore } from 'react-redux'

import { t } from '#/i18n'
import { reloadProfile } from '#/services/profile'
import { changeProfile } from '#/settings/changeProfile'
import { showFailureAlert } from '#/shell/failures'
import { report } from '#/shell/report'
import { type RootState, type RootStore } from '#/state/rootState'
import { followRecords } from '#/storage/changes'
import { orElse } from '#/storage/failure'
import { getMotherProfile } from '#/storage/profile'

const reportError = (error: unknown) => report(error, 'Notifications')

const readStored = async () => Boolean((await getMotherProfile())?.mother?.isOptedInForEmail)

const readStoredOrNothing = () => orElse(undefined, readStored)

/** The server has the last word: it may wait for the user to confirm by e-mail. */
async function readFresh(store: RootStore): Promise<boolean> {
  if (store.getState().app.isInternetAvailable) await reloadProfile(store)
  return readStored()
}

/** The newsletter is a flag of the profile. A change is sent at once, and undone if it fails. */
export function useNewsletter() {
  const store = useStore<RootState>()
  const [isOn, setOn] = useState(false)
  const [isLoading, setLoading] = useState(true)
  const [isSending, setSending] = useState(false)
  const [isConfirming, setConfirming] = useState(false)

  /** Also what another phone has changed, once the profile arrives. */
  const follow = useEffectEvent((stored: boolean | undefined) => {
    if (stored !== undefined && !isSending) setOn(stored)
  })
  useEffect(
    () => followRecords('UserMotherProfile', readStoredOrNothing, (stored) => follow(stored)),
    [],
  )
  useEffect(() => {
    void readFresh(store)
      .then(setOn)
      .catch(reportError)
      .then(() => setLoading(false))
  }, [store])

  async function send(wanted: boolean) {
    setConfirming(false)
    setOn(wanted)
    setSending(true)
    if (await changeProfile(store, { isOptedInForEmail: wanted }).catch(reportError)) {
      await readFresh(store).then(setOn, reportError)
    } else {
      setOn(!wanted)
      showFailureAlert()
    }
    setSending(false)
  }

  /** Offline the user is told at once, and not first of an e-mail that can't come. */
  function change(wanted: boolean) {
    if (!store.getState().app.isInternetAvailable)
      showFailureAlert({ message: t('generic.no_internet') })
    else if (wanted) setConfirming(true)
    else void send(false)
  }

  const isBusy = isLoading || isSending
  return { isOn, isBusy, isConfirming, change, confirm: () => void send(true) }
}
