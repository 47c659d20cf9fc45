import { useCallback, useEffect, useRef } from 'react'
import { useFocusEffect } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { GlobalConstants } from '#/shell/constants'
import { HomeActions } from '#/state/home'
import { useAppSelector } from '#/state/hooks'
import { type RootState } from '#/state/rootState'

const { CAREGIVER, MOTHER, MOTHER_AND_CAREGIVER, NONE } = GlobalConstants

type Role = RootState['user']['userRole']

const dependsOnOthers = (role: Role) =>
  role === CAREGIVER || role === MOTHER_AND_CAREGIVER || role === NONE

function hasLostFamily(before: Role, after: Role): boolean {
  if (before === MOTHER_AND_CAREGIVER) return after === NONE || after === MOTHER
  return before === CAREGIVER && after === NONE
}

/**
 * Another family can give or withdraw access at any time, so the babies are asked for again on each
 * visit, and when the user has lost a family. The dashboard stores the answer, whoever asked.
 */
export function useBabiesReload(): void {
  const store = useStore<RootState>()
  const role = useAppSelector(({ user }) => user.userRole)
  const reload = useCallback(() => {
    if (store.getState().app.isInternetAvailable) store.dispatch(HomeActions.getMyBabies())
  }, [store])

  useFocusEffect(
    useCallback(() => {
      if (dependsOnOthers(store.getState().user.userRole)) reload()
    }, [store, reload]),
  )

  const previousRole = useRef(role)
  useEffect(() => {
    if (hasLostFamily(previousRole.current, role)) reload()
    previousRole.current = role
  }, [role, reload])
}
