/**
 * Brings the phone up to date with the server: the profile, the family, its babies, their entries and
 * articles. It does so beside whatever screen is in front: at the start, and when the user or the
 * network returns.
 */
import { type Action } from '@reduxjs/toolkit'

import { now } from '#/platform/clock'
import { contentLocale } from '#/services/profile'
import { announceCatchUp } from '#/services/catchUp'
import { type RequestType, sendQuietly, sendRequest } from '#/services/requests'
import { downloadFromServer } from '#/services/sync'
import { GlobalConstants } from '#/shell/constants'
import { oneMinute } from '#/shell/dates'
import { NavigationService, tabs } from '#/shell/navigation'
import { HomeActions } from '#/state/home'
import { GetterSetter } from '#/state/processValues'
import { type RootState, type RootStore } from '#/state/rootState'
import { type ReleaseNote } from '#/state/serverRecords'
import { UserActions } from '#/state/user'
import { bestEffort } from '#/storage/failure'
import { saveTimeLine } from '#/storage/profile'
import { type AddBaby, type Timeline } from '#/storage/records'

import { getArticlePage } from '../articles/pageRequest'
import { findSliceToShow } from '../articles/timeSlices'
import { checkNewNotifications } from '../news/releaseNotes'

import { createActivity } from './activity'
import { listenForAnswers } from './answers'
import { settleAfterOpening } from '#/services/babies/betweenEntries'
import { keepBabies, selectBaby, turnToAccountsBaby } from '#/services/babies/keepBabies'
import { loadBabyPictures } from '#/services/babies/babyPictures'
import { keepAnswers } from './keepAnswers'
import { type Progress } from './progress'
import { createRetry } from './retry'

/** These screens ask for the family themselves; their answer starts no load. */
const milkScreens = ['FreezerTrackingScreen', 'BottleTrackingScreen', 'CheckAvailableInventory']

const routeInFront = () => NavigationService.routeInFront() ?? ''

/** False when a screen asked for the babies only to list them: then nothing else is loaded. */
function isNewsForDashboard({ user }: RootState): boolean {
  const route = routeInFront()
  // A user without a baby may just have joined a family.
  if (route === 'MoreScreen') return user.userRole === GlobalConstants.NONE
  return route !== 'BabiesScreen' && route !== 'BabyInfoScreen'
}

interface Listeners {
  /** Called when the first request starts, and when the last one has ended. */
  onBusy(isBusy: boolean): void
  /** Whether the latest attempt to load the babies failed. Another follows by itself. */
  onFailed(hasFailed: boolean): void
  /** The release notes that the user has yet to read. */
  onNotes?(notes: readonly ReleaseNote[]): void
  /** A download has ended, complete or not. */
  onDownloadEnd?(): void
}

export function createDashboardData(
  store: RootStore,
  progress: Progress,
  { onBusy, onFailed, onNotes, onDownloadEnd }: Listeners,
) {
  const { dispatch, getState } = store
  const { follow, isBusy } = createActivity((isBusyNow) => {
    if (!isBusyNow) progress.rest()
    onBusy(isBusyNow)
  })
  /** Only a dashboard that has nothing to show yet is waited for. Its user hears of a slow server. */
  const ask = <Type extends RequestType>(request: Action<Type>) => {
    const isWaitedFor = !getState().home.selected_baby.babyId && routeInFront() === tabs.Baby
    return follow((isWaitedFor ? sendRequest : sendQuietly)(dispatch, request))
  }

  /** What another screen has asked for is no step of the dashboard's own loads. */
  const count = (step = progress.count) => {
    if (isBusy()) step()
  }

  let isStarted = false
  const canAsk = () => isStarted && getState().app.isInternetAvailable
  /** When the latest load began, unless part of it has failed. */
  let loadedAt: number | undefined
  // Offline, `catchUp` takes over when the network is back.
  const downloadRetry = createRetry(() => canAsk() && void download())
  const loadRetry = createRetry(() => canAsk() && void follow(load()))

  function report(retry: typeof loadRetry, isComplete: boolean) {
    if (!isComplete) loadedAt = undefined
    retry.report(isComplete)
  }

  let isDownloading = false
  let isAnotherDue = false
  async function download() {
    if (isDownloading) return
    isDownloading = true
    isAnotherDue = false
    const { user, home } = getState()
    const isFamilyKnown = Boolean(user.caregiverFamilyInfoSuccess && home.babiesSuccess)
    const { recent, whole } = downloadFromServer(dispatch, { isFamilyKnown })
    void checkNewNotifications(store).then((notes) => notes && onNotes?.(notes))
    void sendQuietly(dispatch, HomeActions.getPromoBannerApi(contentLocale(getState())))
    void whole.then((isComplete) => {
      isDownloading = false
      onDownloadEnd?.()
      if (isStarted) report(downloadRetry, isComplete)
      if (isAnotherDue && canAsk()) void download()
    })
    // Older entries go on arriving in the background.
    await follow(recent.then((isComplete) => isComplete && count()))
  }

  /** Resolves to whether the server listed them. The answer itself goes to `takeBabies`. */
  async function askForBabies(): Promise<boolean> {
    const { kind } = await ask(HomeActions.getMyBabies())
    if (kind !== 'success' && isStarted) void download()
    return kind === 'success'
  }

  async function takeBabies(babies: readonly AddBaby[]) {
    const isNews = isLoading || isNewsForDashboard(getState())
    const isCurrent = await keepBabies(store, babies)
    if (hasProfile()) onFailed(false)
    void loadBabyPictures()
    if (!isNews) return
    // The articles are those of the account's baby, and are asked for once it shows.
    if (isCurrent) void ask(HomeActions.getTimeSlices())
    else void followAccount()
    // A download that is already running may not know of every baby.
    isAnotherDue = isDownloading
    await download()
  }

  function takeTimeSlices(slices: readonly Timeline[]) {
    if (slices.length > 0) void bestEffort(saveTimeLine(undefined, slices))
    const slice = findSliceToShow(slices, getState().home.selected_baby.birthday, now())
    if (slice) void ask(getArticlePage(getState(), slice, 1))
  }

  const hasProfile = () => Boolean(getState().user.userProfile?.mother?.username)

  async function loadFamily() {
    // First, since it tells whose session this is, and the babies are stored under its user name.
    const profile = await ask(UserActions.getUserProfile())
    if (profile.kind !== 'success' || !isStarted) return { hasBabies: false, hasFamily: false }
    void ask(UserActions.getCareGivers())
    const family = await ask(UserActions.caregiverFamilyInfo())
    const hasBabies = isStarted && (await askForBabies()) && hasProfile()
    return { hasBabies, hasFamily: family.kind === 'success' }
  }

  let isLoading = false
  async function load() {
    if (isLoading) return
    isLoading = true
    loadedAt = now()
    loadRetry.cancel()
    announceCatchUp()
    const { hasBabies, hasFamily } = await loadFamily()
    isLoading = false
    if (!isStarted) return
    onFailed(!hasBabies)
    report(loadRetry, hasBabies && hasFamily)
    // The user may have been away since it began, and got answers of that time.
    loadOnce()
  }

  /** Loads everything, if that is due. */
  function loadOnce() {
    if (!canAsk() || isLoading || GetterSetter.getDashboardLoaded()) return
    GetterSetter.setDashboardLoaded(true)
    void follow(load())
  }

  /** The user or the network is back. What was loaded within the last minute will do. */
  function catchUp() {
    // The clock may have been set back.
    const isFresh = loadedAt !== undefined && Math.abs(now() - loadedAt) < oneMinute
    if (!isFresh) GetterSetter.setDashboardLoaded(false)
    loadOnce()
  }

  /** Another phone may have chosen a baby while this one had to stay with its own. */
  async function followAccount() {
    const { user, home } = getState()
    const { babyId } = home.selected_baby
    const isApart = babyId && babyId !== user.userProfile?.mother?.currentBabyClientId
    if (isApart && canAsk() && (await turnToAccountsBaby(store))) {
      void ask(HomeActions.getTimeSlices())
    }
  }

  const settle = () => settleAfterOpening().then(followAccount)

  function takeSwitch() {
    endSwitch()
    GetterSetter.setInitialLogin(false)
    if (getState().app.isInternetAvailable) void ask(HomeActions.getTimeSlices())
    count(progress.reopen)
  }

  function endSwitch() {
    if (getState().home.isBabySwitching) dispatch(HomeActions.switchBabyAction(false))
  }

  return {
    /** Takes in what arrives until the returned function is called. */
    start(): () => void {
      isStarted = true
      void settle()
      if (!getState().home.selected_baby.babyId) void selectBaby(store)
      const stopKeeping = keepAnswers(store)
      const { on, end } = listenForAnswers(store)
      on(({ app }) => app.isInternetAvailable, catchUp)
      on(
        ({ user }) => user.caregiverFamilyInfoSuccess && user.caregiverFamilyInfoResponse,
        () => {
          count()
          if (!isLoading && !milkScreens.includes(routeInFront())) void follow(askForBabies())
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
        isStarted = false
        loadRetry.cancel()
        downloadRetry.cancel()
        stopKeeping()
        end()
        progress.stop()
      }
    },

    /** Loads everything now, without waiting for the next attempt. */
    retry: () => void follow(load()),

    /** The user is back in the app. */
    comeBack() {
      catchUp()
      void settle()
    },

    /** The dashboard is in front again. Another screen may have changed what it has to load. */
    comeForward() {
      void followAccount()
      loadOnce()
    },
  }
}
