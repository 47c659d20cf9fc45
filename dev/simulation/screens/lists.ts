/** The screens that download. */
import { keepBabies } from '#/services/babies/keepBabies'
import { keepAnswers } from '#/home/data/keepAnswers'
import { downloadFromServer } from '#/services/sync/download'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { refreshEntries } from '#/stats/data/requests'

import { store, succeeds } from './shared'

/** The dashboard stays open under every other screen, and stores what they are answered. */
export function startDashboard() {
  keepAnswers(store())
  let seenBabies: unknown
  store().subscribe(() => {
    const { babies, babiesSuccess } = store().getState().home
    if (!babiesSuccess || !babies || babies === seenBabies) return
    seenBabies = babies
    void keepBabies(store(), babies)
  })
}

/** As the dashboard does when it opens or the network returns. */
export async function refresh() {
  if (!(await succeeds(UserActions.getUserProfile()))) return false
  const hasFamily = await succeeds(UserActions.caregiverFamilyInfo())
  const hasBabies = await succeeds(HomeActions.getMyBabies())
  const download = downloadFromServer(store().dispatch)
  return hasFamily && hasBabies && (await download.recent) && (await download.whole)
}

/** Changes of entries that are older than the dashboard's two weeks come only this way. */
export const openStatistics = (from: string, to: string) =>
  refreshEntries(store().dispatch, { of: { babyId: '' }, days: { from, to } })
