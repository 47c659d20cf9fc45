import { openApp } from '#/account/signIn/enterApp'
import { clearPrevLocaleConfigAtRegistration } from '#/i18n'
import { keyValueStore } from '#/platform/keyValueStore'
import { keepProfile } from '#/services/profile'
import { GlobalConstants } from '#/shell/constants'
import { getTimeZone } from '#/shell/locale'
import { phoneUnits, storeUnits } from '#/shell/units'
import { AppActions } from '#/state/app'
import { GetterSetter } from '#/state/processValues'
import { type RootStore } from '#/state/rootState'

/** Opens the app with the profile that the store holds now, and with the phone's units and zone. */
export async function enterAfterSignUp(store: RootStore, setsUpPump: boolean): Promise<void> {
  const state = store.getState()
  await keepProfile(state)
  await storeUnits(phoneUnits())
  await keyValueStore.setItem(GlobalConstants.SELECTED_TIME_ZONE, getTimeZone())
  await clearPrevLocaleConfigAtRegistration()

  // The dashboard reads both when it opens.
  GetterSetter.setInitialLogin(true)
  if (setsUpPump) GetterSetter.setParentScreen('welcome')
  const { incompleteOptIn, market = null } = state.user.userProfile?.mother ?? {}
  store.dispatch(AppActions.optedState({ state: 'initial', value: !incompleteOptIn, market }))
  await openApp(store)
}
