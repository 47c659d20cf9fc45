import { type Dispatch } from '@reduxjs/toolkit'

import { HomeActions } from '#/state/home'
import { UserActions } from '#/state/user'
import { type AddBaby } from '#/storage/records'

/** The user has chosen a baby: every screen shows it at once, and the server is told. */
export function switchToBaby(dispatch: Dispatch, baby: AddBaby): void {
  dispatch(HomeActions.setSelectedBaby(baby))
  dispatch(UserActions.switchBaby(baby.babyId))
}
