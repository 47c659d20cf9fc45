import { useCallback, useEffect, useState } from 'react'
import { useFocusEffect } from '@react-navigation/native'
import { useStore } from 'react-redux'

import { useStored } from '#/components/useStored'
import { sendRequest } from '#/services/requests'
import { type RootState } from '#/state/rootState'
import { UserActions } from '#/state/user'
import { followRecords } from '#/storage/changes'
import { getCaregiverList } from '#/storage/family'
import { readRecords } from '#/storage/reads'
import { type CaregiverSchema, type StoredCaregiver } from '#/storage/records'

import { type Listing, shownCaregivers } from './caregiverRules'

/** The caregiver as the phone has her now, which may be newer than the list that opened her page. */
export function useCurrentCaregiver(opened: CaregiverSchema): CaregiverSchema {
  const { value } = useStored(['CaregiverSchema'], opened.id, () =>
    readRecords('CaregiverSchema', { id: opened.id }),
  )
  return value?.[0] ?? opened
}

/** The stored caregivers. The server is asked for them each time the screen comes forward. */
export function useCaregivers() {
  const store = useStore<RootState>()
  const [stored, setStored] = useState<StoredCaregiver[]>([])
  const [listing, setListing] = useState<Listing>()
  const [state, setState] = useState<'idle' | 'loading' | 'failed'>('idle')

  useEffect(() => followRecords('CaregiverSchema', getCaregiverList, setStored), [])

  useFocusEffect(
    useCallback(() => {
      let isInFront = true
      async function reload() {
        setState('loading')
        const sentBefore = (await getCaregiverList())
          .filter(({ isSync }) => isSync)
          .map(({ id }) => id)
        const outcome = await sendRequest(store.dispatch, UserActions.getCareGivers())
        if (!isInFront) return
        // Without a failure in the store, a newer request has taken over, and its answer is stored too.
        setState(store.getState().user.getCareGiversFailure ? 'failed' : 'idle')
        if (outcome.kind === 'success')
          setListing({ sentBefore, listed: outcome.answer.map(({ id }) => id) })
      }
      if (store.getState().app.isInternetAvailable) void reload()
      return () => {
        isInFront = false
        setState('idle')
      }
    }, [store]),
  )

  return {
    caregivers: shownCaregivers(stored, listing),
    state,
    dismissFailure: () => setState('idle'),
  }
}
