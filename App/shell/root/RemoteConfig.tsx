/*
 * Draws the update dialog, either a forced one that offers nothing but the update, or an offer
 * that can be put off. On mounting, the stored time of the last putting-off decides whether offers
 * are looked for as well as forced updates. A later sign-in looks for both kinds, whatever was put
 * off. What is found goes into one state, and the dialog follows from it.
 */
import { useEffect, useState } from 'react'
import { useStore } from 'react-redux'

import { Dialog } from '#/components/dialog'
import { t } from '#/i18n'
import { now } from '#/platform/clock'
import { findRequiredUpdate, gotoStorePage, type Update } from '#/services/update'
import { GlobalConstants } from '#/shell/constants'
import { diffInDays, timestampOf } from '#/shell/dates'
import { getStoredText, storeText } from '#/shell/storedValues'
import { Colors } from '#/shell/theme'
import { type RootState, type RootStore } from '#/state/rootState'

/** Days for which an offer stays away that the user has put off. */
const daysOff = 7

/**
 * With nothing stored the offer is due at once. A difference of 6 keeps it away, 7 lets it
 * through, and so does -7, so a clock that was set back cannot hold the offer off for long.
 */
async function isOfferDue(): Promise<boolean> {
  const putOff = await getStoredText(GlobalConstants.Last_Remind_Timestamp)
  return putOff === null || Math.abs(diffInDays(putOff, now())) >= daysOff
}

const putOff = () => void storeText(GlobalConstants.Last_Remind_Timestamp, timestampOf(now()))

/** Calls back after a sign-in, and not when a restart finds the user signed in. */
function onSignIn({ getState, subscribe }: RootStore, signedIn: () => void): () => void {
  // The slice as it was at the last notice, since a subscriber is not told what has changed.
  let before = getState().app
  return subscribe(() => {
    const { app } = getState()
    if (before.rehydrated && !before.signedIn && app.signedIn) signedIn()
    before = app
  })
}

/** Asks the user to update an app that is too old, or offers the update to her. */
export function RemoteConfig() {
  const store = useStore<RootState>()
  const [update, setUpdate] = useState<Update>()

  useEffect(() => {
    async function check(kinds: readonly Update[]) {
      const found = await findRequiredUpdate(kinds).catch(() => undefined)
      // Two checks can overlap, so the state is read when it is set: an offer found late must not
      // replace a forced update.
      if (found) setUpdate((shown) => (shown === 'forced' ? shown : found))
    }
    void isOfferDue().then((isDue) => check(isDue ? ['forced', 'offered'] : ['forced']))
    return onSignIn(store, () => void check(['forced', 'offered']))
  }, [store])

  if (!update) return null
  if (update === 'forced') {
    return (
      <Dialog
        comesByItself
        title={t('force_update_popup.new_update')}
        message={t('force_update_popup.download_message')}
        positive={t('force_update_popup.update_now')}
        positiveOnPress={gotoStorePage}
      />
    )
  }
  return (
    <Dialog
      comesByItself
      title={t('update_popup.new_update')}
      message={t('update_popup.download_message')}
      positive={t('update_popup.update_now')}
      positiveOnPress={gotoStorePage}
      negative={t('update_popup.remind_later')}
      nagativeButtonStyles={{
        marginVertical: 16,
        borderRadius: 12,
        backgroundColor: Colors.rgb_898d8d99,
      }}
      negativeOnPress={() => {
        setUpdate(undefined)
        void putOff()
      }}
    />
  )
}
