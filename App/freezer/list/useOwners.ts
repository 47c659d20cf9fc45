import { useEffect, useState } from 'react'

import { t } from '#/i18n'
import { sendInBackground } from '#/services/requests'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { UserActions } from '#/state/user'
import { getOwnerList } from '#/storage/family'
import { type OwnerSchema } from '#/storage/records'

/**
 * Whose storages the user can look into, her own first. Empty for whoever has joined no family, and
 * nothing until that is known.
 */
export function useOwners(): readonly OwnerSchema[] | undefined {
  const dispatch = useAppDispatch()
  const me = useAppSelector(({ user }) => user.userProfile?.mother?.memberId)
  const isOnline = useAppSelector(({ app }) => app.isInternetAvailable)
  const [others, setOthers] = useState<readonly OwnerSchema[]>()

  useEffect(() => {
    async function load() {
      const stored = await getOwnerList()
      setOthers(stored)
      if (stored.length > 0 || !isOnline) return
      // The request's handler stores the family.
      const outcome = await sendInBackground(dispatch, UserActions.caregiverFamilyInfo())
      if (outcome.kind === 'success') setOthers(await getOwnerList())
    }
    void load()
  }, [dispatch, isOnline])

  if (!others) return undefined
  return me && others.length > 0 ? [{ id: me, name: t('caregivers.me') }, ...others] : []
}
