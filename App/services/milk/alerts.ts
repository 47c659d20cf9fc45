import { type Store } from '@reduxjs/toolkit'

import { cancelNotifications, matchMilkNotifications } from '#/shell/notifications'
import { type RootState } from '#/state/rootState'
import { onRecordsChanged } from '#/storage/changes'

/**
 * Keeps the expiry alerts in step with the stock, whoever changes it: no screen schedules or cancels
 * one. They are also checked when the user comes back, who may have allowed notifications meanwhile.
 */
export function startMilkAlerts(store: Store<RootState>): () => void {
  let seen: RootState['app'] | undefined
  function look() {
    const [before, { app }] = [seen, store.getState()]
    seen = app
    if (before?.signedIn && !app.signedIn) void cancelNotifications()
    const isBack = app.appState === 'active' && before?.appState !== 'active'
    if (app.signedIn && (!before?.signedIn || isBack)) void matchMilkNotifications()
  }

  const endings = [
    store.subscribe(look),
    onRecordsChanged((types) => {
      if (seen?.signedIn && types.has('VirtualFreezerSchema')) void matchMilkNotifications()
    }),
  ]
  look()
  return () => endings.forEach((end) => end())
}
