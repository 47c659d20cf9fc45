/** The screens that download. */
import { keepBabies } from '#/services/babies/keepBabies'
import { keepAnswers } from '#/home/data/keepAnswers'
import { sendRequest } from '#/services/requests'
import { downloadFromServer } from '#/services/sync/download'
import { readAllPages } from '#/services/sync/pages'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'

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
export async function openStatistics(from: string, to: string) {
  const { dispatch } = store()
  const deletions = await readAllPages((page) =>
    sendRequest(dispatch, HomeActions.getDeletedTrackingApi(from, to, '', page, 100)),
  )
  const entries = await readAllPages((page) =>
    sendRequest(dispatch, HomeActions.getTrackingApi(from, to, '', page, 100)),
  )
  return Boolean(deletions && entries)
}
