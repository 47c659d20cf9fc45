/** Brings the phone up to date with the server: the family, its babies, their entries and articles. */
import { type Action, type Store } from '@reduxjs/toolkit'

import { now } from '#/platform/clock'
import { type RequestType, sendRequest } from '#/services/requests'
import { downloadFromServer } from '#/services/sync'
import { GlobalConstants } from '#/shell/constants'
import { NavigationService } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { saveTimeLine } from '#/storage/profile'
import { type AddBaby, type Timeline } from '#/storage/records'

import { getArticlePage } from '../articles/pageRequest'
import { findSliceToShow } from '../articles/timeSlices'

import { createActivity } from './activity'
import { listenForAnswers } from './answers'
import { keepBabies, selectBaby } from './babies'
import { loadBabyPictures } from './babyPictures'
import { keepAnswers } from './keepAnswers'
import { type Progress } from './progress'

/** They ask for the family for themselves, and for nothing more. */
const milkScreens = ['FreezerTrackingScreen', 'BottleTrackingScreen', 'CheckAvailableInventory']

const routeInFront = () => NavigationService.getNavigator()?.getCurrentRoute()?.name ?? ''

/** Whether an answer with babies means more than that a screen shows a list of them. */
function isNewsForDashboard({ user }: RootState): boolean {
  const route = routeInFront()
  // Who had no baby may have been taken into a family just now.
  if (route === 'MoreScreen') return user.userRole === GlobalConstants.NONE
  return route !== 'BabiesScreen' && route !== 'BabyInfoScreen'
}

/** `onBusy` hears when something gets under way, and when nothing is any more. */
export function createDashboardData(
  store: Store<RootState>,
  progress: Progress,
  onBusy: (isBusy: boolean) => void,
) {
  const { dispatch, getState } = store
  const { follow, isBusy } = createActivity((isBusyNow) => {
    if (!isBusyNow) progress.rest()
    onBusy(isBusyNow)
  })
  const ask = <Type extends RequestType>(request: Action<Type>) =>
    follow(sendRequest(dispatch, request))

  /** What another screen has asked for is no step of the dashboard's own loads. */
  const count = (step = progress.count) => {
    if (isBusy()) step()
  }

  let isDownloading = false
  async function download() {
    if (isDownloading) return
    isDownloading = true
    const { recent, whole } = downloadFromServer(dispatch)
    void whole.finally(() => (isDownloading = false))
    // Older entries go on arriving for as long as they need.
    await follow(recent.then((isComplete) => isComplete && count()))
  }

  async function askForBabies() {
    const { kind } = await ask(HomeActions.getMyBabies())
    if (kind !== 'success') await download()
  }

  async function takeBabies(babies: readonly AddBaby[]) {
    const isNews = isNewsForDashboard(getState())
    const isSwitching = await keepBabies(store, babies)
    void loadBabyPictures()
    if (!isNews) return
    // A switch asks for the new baby's.
    if (!isSwitching) void ask(HomeActions.getTimeSlices())
    await download()
  }

  function takeTimeSlices(slices: readonly Timeline[]) {
    if (slices.length > 0) void saveTimeLine(undefined, slices)
    const slice = findSliceToShow(slices, getState().home.selected_baby.birthday, now())
    if (slice) void ask(getArticlePage(getState(), slice, 1))
  }

  async function load() {
    // Without it nobody knows whose the babies are.
    if (!getState().user.userProfile?.mother?.currentBabyClientId) {
      await ask(UserActions.getUserProfile())
    }
    void ask(UserActions.getCareGivers())
    const { kind } = await ask(UserActions.caregiverFamilyInfo())
    // Its answer leads on to the babies.
    if (kind !== 'success') await askForBabies()
  }

  function takeSwitch() {
    endSwitch()
    GetterSetter.setInitialLogin(false)
    if (getState().app.isInternetAvailable) void ask(HomeActions.getTimeSlices())
    count(progress.reopen)
  }

  function endSwitch() {
    if (getState().home.isBabySwitching) dispatch(HomeActions.switchBabyAction(false))
  }

  function catchUp() {
    void ask(UserActions.getUserProfile())
    void download()
  }

  return {
    /** Takes in what arrives until the returned function is called. */
    start(): () => void {
      if (!getState().home.selected_baby.babyId) void selectBaby(store)
      const stopKeeping = keepAnswers(store)
      const { on, end } = listenForAnswers(store)
      on(({ app }) => app.isInternetAvailable, catchUp)
      on(
        ({ user }) => user.caregiverFamilyInfoSuccess && user.caregiverFamilyInfoResponse,
        () => {
          count()
          if (!milkScreens.includes(routeInFront())) void follow(askForBabies())
        },
      )
      on(
        ({ user }) => user.getCareGiversSuccess,
        () => count(),
      )
      on(
        ({ home }) => home.babiesSuccess && home.babies,
        (babies) => {
          count()
          void follow(takeBabies(babies))
        },
      )
      on(({ home }) => home.timeSlicesSuccess && home.timeSlices, takeTimeSlices)
      on(
        ({ home }) => home.getArticlesSuccess,
        () => count(progress.fill),
      )
      on(({ user }) => user.switchBabySuccess, takeSwitch)
      on(({ user }) => user.switchBabyFailure, endSwitch)
      return () => {
        stopKeeping()
        end()
        progress.stop()
      }
    },

    /** All of it, once for each time that the user comes to the app. */
    loadOnce() {
      if (GetterSetter.getDashboardLoaded()) return
      GetterSetter.setDashboardLoaded(true)
      void follow(load())
    },
  }
}
