/** The screens that download. */
import { keepBabies, turnToAccountsBaby } from '#/services/babies/keepBabies'
import { listenForAnswers } from '#/home/data/answers'
import { keepAnswers } from '#/home/data/keepAnswers'
import { downloadFromServer } from '#/services/sync/download'
import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { forgetLostChanges, getLostChanges } from '#/storage/lostChanges'
import { refreshEntries } from '#/stats/data/requests'

import { store, succeeds } from './shared'

function openDashboard(): () => void {
  const { on, end } = listenForAnswers(store())
  on(
    ({ home }) => home.babiesSuccess && home.babies,
    (babies) =>
      void keepBabies(store(), babies).then(
        (isCurrent) => isCurrent || turnToAccountsBaby(store()),
      ),
  )
  const stopKeeping = keepAnswers(store())
  return () => {
    end()
    stopKeeping()
  }
}

/** From a sign-in to the sign-out the dashboard is open under every other screen, and stores what they are answered. */
export function startDashboard() {
  let close: (() => void) | undefined
  function look() {
    const { rehydrated, signedIn } = store().getState().app
    const isOpen = rehydrated && signedIn
    if (isOpen && !close) close = openDashboard()
    if (isOpen || !close) return
    close()
    close = undefined
  }
  store().subscribe(look)
  look()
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
  const days = { from, to }
  const hasEntries = await refreshEntries(store().dispatch, { of: { babyId: '' }, days })
  return (await refreshEntries(store().dispatch, { of: 'mother', days })) && hasEntries
}

/** The user reads which kinds of records have lost a change that she was told was saved. */
export async function hearOfRefusals(): Promise<string[]> {
  const account = store().getState().user.userProfile?.mother?.username ?? ''
  const changes = await getLostChanges(account)
  await forgetLostChanges(account, changes)
  // A session whose deletion is refused comes back with its milk.
  return changes.flatMap(({ type, record }) =>
    record.inventory && record.isDeleted ? [type, 'VirtualFreezerSchema'] : [type],
  )
}
