import { useEffect, useState } from 'react'

import { t } from '#/i18n'
import { sendInBackground } from '#/services/requests'
import { useAppDispatch, useAppSelector } from '#/state/hooks'
import { UserActions } from '#/state/user'
import { followRecords } from '#/storage/changes'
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
  const hasNone = others?.length === 0

  useEffect(() => followRecords('OwnerSchema', getOwnerList, setOthers), [])
  useEffect(() => {
    // The request's handler stores the family.
    if (hasNone && isOnline) void sendInBackground(dispatch, UserActions.caregiverFamilyInfo())
  }, [dispatch, hasNone, isOnline])

  if (!others) return undefined
  return me && others.length > 0 ? [{ id: me, name: t('caregivers.me') }, ...others] : []
}
